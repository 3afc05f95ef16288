import { BasePage } from '@app/components/base';
import { BackKey } from '@app/components/kit/backKey';
import { SelectPhotoControl } from '@app/components/photoPicker';
import { SendButton } from '@app/components/widgets/SendButton';
import { eventBus } from '@app/services/events';
import { Delivery, type MayBeIt, tellArrived } from '@app/services/request/delivery';
import { color } from '@app/services/theme';
import { words } from '@app/services/tools/words';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { BROADCAST } from '../broadcast';
import { RecipientRow } from '../RecipientRow';
import type { RecipientEntry } from '../recipients';
import { newestSent } from '../reports';
import { FigureRows } from './FigureRows';
import { ReportTextBlock } from './ReportTextBlock';
import {
  bodyOf,
  entriesFor,
  isBegun,
  isSame,
  problemOfReport,
  type ReportDraft,
  reportDraft,
  uploadPictures,
} from './reportForm';
import type { ReportTemplate } from './templates';

const MOST_PICTURES = 12;

interface State {
  /** Absent until the draft has been looked for. */
  entries?: ReportDraft;
}

/** A report to write and send. Each change is kept until it has been sent. */
export class ReportFormPage extends BasePage<'workReport', { data: ReportTemplate }, State> {
  state: State = {};
  private draft = reportDraft(this.props.data.code);
  /** What was sent or thrown away is not written again. */
  private isKept = true;
  private isSending = false;

  async componentDidMount() {
    this.draft.isOf('');
    const { tried, ...draft } = (await this.draft.read()) ?? {};
    const { data } = this.props;
    let entries = entriesFor(data, draft);
    this.delivery.form = () => JSON.stringify(this.state.entries ?? entries);
    if (tried) {
      const asked = this.life.wait();
      const hasArrived = await this.delivery.goOn(tried);
      asked();
      if (this.life.isOver) return;
      const isAsSent = tried.said === JSON.stringify(entries);
      if (hasArrived) tellArrived(isAsSent);
      if (hasArrived && isAsSent) entries = entriesFor(data);
    }
    this.delivery.onTry = this.keep;
    // The user hears once of what has arrived.
    this.setState({ entries }, tried && this.keep);
  }

  componentWillUnmount() {
    if (!this.isSending) this.draft.leave();
  }

  private enter = (change: (entries: ReportDraft) => Partial<ReportDraft>) => {
    if (this.life.isOver) return;
    this.setState(
      ({ entries }) => (entries ? { entries: { ...entries, ...change(entries) } } : null),
      this.keep,
    );
  };

  private keep = () => {
    const { entries } = this.state;
    if (!entries || !this.isKept) return;
    const { tried } = this.delivery;
    if (isBegun(this.props.data, entries)) this.draft.write({ ...entries, tried });
    else void this.draft.drop();
  };

  private setRecipients = (recipientList: RecipientEntry[]) => this.enter(() => ({ recipientList }));
  private setCopied = (copyList: RecipientEntry[]) => this.enter(() => ({ copyList }));
  private setRemarks = (remarks: string) => this.enter(() => ({ remarks }));
  private setContent = (content: string, at?: number) =>
    this.enter(({ childList }) => ({
      childList: childList.map((item, place) => (place === at ? { ...item, content } : item)),
    }));

  private addPictures = (paths: string[]) =>
    this.enter(({ imagesList }) => ({ imagesList: [...imagesList, ...paths].slice(0, MOST_PICTURES) }));

  /** The same picture can be there twice. */
  private removePicture = (path?: string) =>
    this.enter(({ imagesList }) => {
      const gone = imagesList.indexOf(path ?? '');
      return { imagesList: imagesList.filter((_, at) => at !== gone) };
    });

  private close = () => this.router.jumpPop();

  /** Whoever came back to the report before the server has answered would send it twice. */
  private unlessSending = (action: () => void) => () =>
    this.isSending ? this.toast('正在发送，请稍等') : action();

  private leave = this.unlessSending(() => {
    const { entries } = this.state;
    if (!entries || !isBegun(this.props.data, entries)) return this.close();
    this.renderDialog({
      title: '放弃编辑提示',
      content: '保留此次编辑',
      cancel: '不保留',
      confirm: '保留',
      cancelFun: this.unlessSending(() => {
        this.isKept = false;
        void this.draft.drop().then(this.close);
      }),
      confirmFun: this.unlessSending(this.close),
    });
  });

  /** As it was sent for the first time on this page. */
  private sent?: ReportDraft;

  private codeOfSent = async ({ code }: { code?: string }, mayBeIt: MayBeIt) => {
    if (code) return code;
    const said: ReportDraft = JSON.parse(this.delivery.tried!.said!);
    return (await newestSent()).find((report) => mayBeIt(report) && isSame(report, this.props.data, said))
      ?.code;
  };

  private delivery = new Delivery(this.codeOfSent);

  private _submit = async () => {
    await this.busily(
      async () => {
        const entries = this.state.entries!;
        const references = await uploadPictures(entries.imagesList);
        if (this.life.isOver) return;
        const problem = problemOfReport(entries);
        if (problem) return this.toast(problem);
        this.isSending = true;
        const body = bodyOf(this.props.data, entries, references);
        try {
          await this.delivery.send((code) => {
            if (code && entries === this.sent) return undefined;
            this.sent = code ? undefined : entries;
            return { url: this.apis.addReport, by: 'post', body: { ...body, code } };
          });
        } finally {
          this.isSending = false;
        }
        this.isKept = false;
        void this.draft.drop();
        eventBus.emit('refreshWorkReportList');
        if (this.life.isOver) return;
        this.toast('发送成功');
        this.close();
      },
      { failText: '保存失败' },
    );
    // Only now: whoever saw in another form what is on its way would send it twice.
    if (this.life.isOver) this.draft.leave();
  };

  private renderForm({ recipientList, copyList, childList, remarks, imagesList }: ReportDraft) {
    return (
      <ScrollView style={{ flex: 1 }} keyboardShouldPersistTaps="handled">
        <RecipientRow
          label="接收人"
          hint="选择接收人员"
          recipients={recipientList}
          onChange={this.setRecipients}
        />
        <RecipientRow label="抄送人" hint="选择抄送人员" recipients={copyList} onChange={this.setCopied} />
        {this.props.data.title === BROADCAST ? (
          <FigureRows items={childList} onChange={this.setContent} />
        ) : (
          childList.map(({ title, content }, at) => (
            <ReportTextBlock
              key={at}
              at={at}
              title={title}
              placeholder={words`${title}（必填）`}
              value={content}
              onChange={this.setContent}
            />
          ))
        )}
        <ReportTextBlock
          title="备注"
          placeholder="请填写备注（选填）"
          value={remarks}
          onChange={this.setRemarks}
        />
        <View style={styles.pictures}>
          <Text role="heading" style={styles.title}>
            图片
          </Text>
          <SelectPhotoControl
            selectPhoto={imagesList.map((url) => ({ url }))}
            maxCount={MOST_PICTURES}
            selectTag="businessLicense_picture"
            onPicked={(picked) => this.addPictures(picked.map(({ filePath }) => filePath))}
            deleteSelectPhone={this.removePicture}
          />
        </View>
        <SendButton title="发送" onPress={this._submit} />
      </ScrollView>
    );
  }

  render() {
    const { entries } = this.state;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: this.props.data.title,
          leftButton: this.renderLeftButton({ onPress: this.leave }),
        })}
        {entries && this.renderForm(entries)}
        <BackKey onPress={this.leave} />
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  pictures: {
    marginTop: 10,
    paddingHorizontal: 10,
    paddingTop: 12,
    paddingBottom: 8,
    backgroundColor: color.container,
  },
  title: {
    paddingHorizontal: 6,
    paddingBottom: 6,
    fontSize: 15,
    lineHeight: 22,
    fontWeight: 'bold',
    color: color.textPrimary,
  },
});
