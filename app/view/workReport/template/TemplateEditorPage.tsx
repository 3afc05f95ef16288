import { BasePage } from '@app/components/base';
import { type Kept, KeptEntries } from '@app/components/form/KeptEntries';
import { DividerLine } from '@app/components/formRow';
import { Image } from '@app/components/kit/Image';
import { PullScrollView } from '@app/components/kit/PullScrollView';
import { Sortable } from '@app/components/kit/Sortable';
import { MainButton } from '@app/components/widgets/MainButton';
import { eventBus } from '@app/services/events';
import { ask } from '@app/services/request/ask';
import { Delivery } from '@app/services/request/delivery';
import { draftOf } from '@app/services/storage/draft';
import { color } from '@app/services/theme';
import { generalTools } from '@app/services/tools/generalTools';
import { createRef } from 'react';
import { StyleSheet, Text, TextInput, TouchableOpacity, View } from 'react-native';
import { carriedOver, reportDraft } from './reportForm';
import { type EditedItem, ITEM_HEIGHT, TemplateItemRow } from './TemplateItemRow';
import { problemOfTemplate, type ReportTemplate, typed } from './templates';

interface TemplateEditorParams {
  /** Absent for a new template. */
  data?: ReportTemplate;
  /** Templates whose names are taken. */
  title?: readonly { title?: string }[];
}

interface State {
  title: string;
  items: EditedItem[];
}

/** A template's name, and what its reports have to say in which order. */
export class TemplateEditorPage extends BasePage<'workReport', TemplateEditorParams, State> {
  private scroll = createRef<PullScrollView>();
  private draft = draftOf<Kept<State>>('reportTemplate');

  private newItem = (before?: EditedItem['before']): EditedItem => ({
    key: generalTools.GUID(),
    before,
    title: before?.title ?? '',
  });

  state: State = {
    title: this.props.data?.title ?? '',
    items: this.props.data ? (this.props.data.childList ?? []).map(this.newItem) : [this.newItem()],
  };

  private setTitle = (title: string) => this.setState({ title: typed(title) });

  private setItemTitle = (key: string, title: string) =>
    this.setState(({ items }) => ({
      items: items.map((item) => (item.key === key ? { ...item, title } : item)),
    }));

  private addItem = () => this.setState(({ items }) => ({ items: [...items, this.newItem()] }));

  /** What stands below the row stays where it is on the screen. */
  private removeItem = (key: string) => {
    const top = this.scroll.current?.getScrollableNode().scrollTop ?? 0;
    this.setState(
      ({ items }) => ({ items: items.filter((item) => item.key !== key) }),
      () => top && this.scroll.current?.scrollTo({ y: Math.max(0, top - ITEM_HEIGHT), animated: false }),
    );
  };

  private order = (_: string, keys: string[]) =>
    this.setState(({ items }) => ({
      items: [...items].sort((one, other) => keys.indexOf(one.key) - keys.indexOf(other.key)),
    }));

  /** No two templates have the same name: the server would refuse the one that it has already. */
  private codeOfSent = async ({ title }: ReportTemplate) => {
    const all = { pageIndex: 1, pageSize: 100 };
    const templates = await ask<{ data?: ReportTemplate[] }>({ url: this.apis.templateList, body: all });
    return templates?.data?.find((template) => template.title === title)?.code;
  };

  private delivery = new Delivery(this.props.data ? undefined : this.codeOfSent);

  private _submit = () => {
    const { data, title: others = [] } = this.props;
    const title = this.state.title.trimStart();
    const items = this.state.items.map((item) => ({ ...item, title: item.title.trimStart() }));
    const problem = problemOfTemplate(title, items, others);
    if (problem) return this.toast(problem);
    const saved = items.map(({ title, before }, sort) => ({ item: { ...before, title, sort }, before }));
    const body = { code: data?.code ?? '', title, childList: saved.map(({ item }) => item) };
    void this.submit({
      url: this.apis.editTemplate,
      by: 'post',
      via: (question) =>
        this.delivery.send((code) => ({ ...question, body: code ? { ...body, code } : body })),
      accepted: () => {
        void this.draft.drop();
        void this.changeDraft(saved);
        eventBus.emit('refreshReportTemplateList');
      },
      done: () => this.router.jumpPop(),
    });
  };

  /** What was written under a heading goes on under its new one. */
  private async changeDraft(saved: Parameters<typeof carriedOver>[1]) {
    if (!this.props.data) return;
    const draft = reportDraft(this.props.data.code);
    const entries = await draft.read();
    if (entries) draft.write({ ...entries, childList: carriedOver(entries.childList, saved) });
    draft.leave();
  }

  render() {
    const { data } = this.props;
    const { title, items } = this.state;
    const isNamed = !data?.isSystem;
    const caption = (text: string) => <Text style={styles.caption}>{text}</Text>;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: data ? '编辑模板' : '新建模板' })}
        <PullScrollView ref={this.scroll} style={{ flex: 1 }} keyboardShouldPersistTaps="handled">
          <View style={styles.name}>
            <Text style={[styles.label, styles.plain]}>模板名称</Text>
            <TextInput
              aria-label="模板名称"
              value={title}
              placeholder="请填写模板名称（最多12个字）"
              placeholderTextColor={color.colorPlaceholder}
              maxLength={12}
              editable={isNamed}
              onChangeText={this.setTitle}
              style={[styles.input, { color: isNamed ? color.textPrimary : color.textSecondary }]}
            />
          </View>
          <View style={styles.custom}>{caption('自定义')}</View>
          <View style={styles.ground}>
            <View style={styles.header}>
              {caption('模板内容')}
              {caption('拖动顺序')}
            </View>
            <DividerLine />
            <Sortable
              byHandle
              data={items}
              keyOf={({ key }) => key}
              onRelease={this.order}
              renderRow={({ item }) => (
                <TemplateItemRow item={item} onChange={this.setItemTitle} onRemove={this.removeItem} />
              )}
            />
            <TouchableOpacity role="button" style={styles.add} onPress={this.addItem}>
              <Image source={this.Images.addButton.source} style={styles.plus} />
              <Text style={[styles.label, styles.accent]}>添加内容</Text>
            </TouchableOpacity>
          </View>
          <Text style={styles.note}>*每个模板默认带备注、图片，无需自己添加</Text>
          <MainButton title="保存" onPress={this._submit} style={styles.save} />
        </PullScrollView>
        <KeptEntries
          draft={this.draft}
          of={data?.code}
          entries={this.state}
          delivery={this.delivery}
          onRestore={(kept) => this.setState(kept)}
          isSending={() => this.life.isBusy}
        />
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  name: {
    minHeight: 44,
    marginTop: 10,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: color.container,
  },
  label: { fontSize: 15, lineHeight: 22 },
  input: { flex: 1, minWidth: 0, minHeight: 44, marginLeft: 16, fontSize: 15, textAlign: 'right' },
  custom: { minHeight: 40, paddingHorizontal: 16, justifyContent: 'center' },
  caption: { fontSize: 13, lineHeight: 20, color: color.textSecondary },
  header: {
    minHeight: 30,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  add: { minHeight: 44, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center', gap: 12 },
  plus: { width: 20, height: 20 },
  note: { paddingHorizontal: 16, paddingTop: 10, fontSize: 12, lineHeight: 18, color: color.textSecondary },
  save: { marginHorizontal: 16, marginTop: 24, marginBottom: 32 },
  plain: { color: color.textPrimary },
  ground: { backgroundColor: color.container },
  accent: { color: color.primary },
});
