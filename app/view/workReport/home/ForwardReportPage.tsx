import { BasePage } from '@app/components/base';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { Delivery, type MayBeIt } from '@app/services/request/delivery';
import { color } from '@app/services/theme';
import { dateText, MINUTES } from '@app/services/tools/days';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { RecipientRow } from '../RecipientRow';
import { isNamed, type RecipientEntry } from '../recipients';
import { isCopy, newestSent, type WorkReportRecord } from '../reports';
import { ReportContent, ReportPart } from './ReportContent';

interface State {
  recipientList: RecipientEntry[];
}

const textsOf = ({ title, childList = [], mark = '' }: WorkReportRecord) =>
  JSON.stringify([title, childList?.map(({ content = '' }) => content), mark]);

/** Passes a report on to others. */
export class ForwardReportPage extends BasePage<'workReport', { data?: WorkReportRecord }, State> {
  state: State = { recipientList: [] };

  /** Codes of those who have it already, although an answer was lost. */
  private readersOfSent = async ({ Receiver }: { Receiver: string[] }, mayBeIt: MayBeIt) => {
    const { data = {} } = this.props;
    const asked = this.state.recipientList.filter(({ userCode }) => Receiver.includes(userCode));
    const isIt = (report: WorkReportRecord) =>
      isCopy(report) &&
      mayBeIt(report) &&
      textsOf(report) === textsOf(data) &&
      isNamed(asked, report.forwardDetails);
    const hasArrived = (await newestSent()).some(isIt);
    return hasArrived ? [...(this.delivery.tried?.made ?? []), ...Receiver] : undefined;
  };

  private delivery: Delivery<string[]> = new Delivery(this.readersOfSent);

  private _submit = () => {
    const chosen = this.state.recipientList.map(({ userCode }) => userCode);
    if (!chosen.length) return this.toast('请选择转发人');
    void this.submit({
      url: this.apis.reportForward,
      by: 'post',
      via: (question) =>
        this.delivery.send((reached = []) => {
          const Receiver = chosen.filter((code) => !reached.includes(code));
          return Receiver.length
            ? { ...question, body: { code: this.props.data?.code, Receiver } }
            : undefined;
        }),
      accepted: () => eventBus.emit('refreshWorkReportList'),
      done: () => {
        this.toast('转发成功');
        this.router.jumpPop();
      },
      failText: '保存失败',
    });
  };

  render() {
    const { data = {} } = this.props as { data?: WorkReportRecord };
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: '转发',
          rightButton: this.renderRightButton({ title: '发送', onPress: this._submit }),
        })}
        <ScrollView style={styles.fill}>
          <RecipientRow
            label="转发给"
            hint="选择转发人员"
            recipients={this.state.recipientList}
            onChange={(recipientList) => this.life.isOver || this.setState({ recipientList })}
          />
          <ReportPart>
            <Text role="heading" style={styles.title}>
              {data.title}
            </Text>
            <Text style={styles.line}>
              {`发送人：${globals.userInfo?.displayName ?? ''}（${dateText(data.createTime, MINUTES)}）`}
            </Text>
          </ReportPart>
          <ReportContent report={data} />
        </ScrollView>
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  title: { fontSize: 17, lineHeight: 28, fontWeight: 'bold', color: color.textPrimary },
  line: { fontSize: 14, lineHeight: 24, color: color.textSecondary },
  fill: { flex: 1, backgroundColor: color.container },
});
