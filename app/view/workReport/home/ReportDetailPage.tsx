import { BasePage } from '@app/components/base';
import type { PopupPage } from '@app/components/kit/PopupPage';
import { eventBus } from '@app/services/events';
import { ask, Refusal } from '@app/services/request/ask';
import { color } from '@app/services/theme';
import { dateText, MINUTES } from '@app/services/tools/days';
import { createRef } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { isCopy, type WorkReportRecord } from '../reports';
import { ReportContent, ReportPart } from './ReportContent';
import { ReportMenu } from './ReportMenu';

const told = () => eventBus.emit('refreshWorkReportList');

/** A work report in full. Whoever opens it has read it. */
export class ReportDetailPage extends BasePage<'workReport', { code: string }> {
  private menu = createRef<PopupPage>();
  private report = this.loaded<WorkReportRecord>({
    url: () => this.apis.reportDetail,
    body: () => ({ code: this.props.code }),
  });

  componentDidMount() {
    this.report.load();
    void this._changeStatus();
  }

  /** Also when the page is left at once: the lists show it. */
  private async _changeStatus() {
    try {
      await ask({ url: this.comApis.changeStatus, changes: true, body: { code: this.props.code } });
      told();
    } catch (problem) {
      if (this.life.isOver || !(problem instanceof Refusal)) return;
      this.toast(problem.textOr('请求失败'));
    }
  }

  private _send = () => {
    this.menu.current?.dismiss();
    this.router.jumpToPage('forwardReport', { data: this.report.data });
  };

  private _delete = () =>
    void this.submit({
      url: this.apis.deleteWorkReport,
      by: 'get',
      body: { code: this.report.data?.code },
      accepted: told,
      done: () => {
        this.toast('删除成功');
        this.router.jumpPop();
      },
      perhapsDone: told,
      failed: (_, { body }) => this.toast(body ? '删除失败' : '请求数据失败'),
    });

  private askToRemove = async () => {
    if (await this.confirmed('您确定删除此汇报？', { title: '提示' })) this._delete();
  };

  private renderReport = (data: WorkReportRecord) => {
    const { title, createTime, isSender } = data;
    const [senderName, forwardDetails] = [data.senderName ?? '', data.forwardDetails ?? ''];
    const time = dateText(createTime, MINUTES);
    return (
      <ScrollView style={styles.page}>
        {isCopy(data) && (
          <ReportPart>
            <Text style={styles.line}>
              {`${isSender ? '我' : senderName}于${time}转发给${forwardDetails}`}
            </Text>
          </ReportPart>
        )}
        <ReportPart>
          <Text style={styles.line}>{`发送人：${senderName}`}</Text>
          <Text role="heading" style={styles.title}>
            {data.code && `${title ?? ''}（${time}）`}
          </Text>
        </ReportPart>
        <ReportContent report={data} showsUnits emptyMark="无" />
      </ScrollView>
    );
  };

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: '汇报详情',
          rightButton: this.renderRightButton({
            title: '更多',
            disable: !this.report.data?.code,
            onPress: () => this.menu.current?.show(),
          }),
        })}
        {this.report.render(this.renderReport)}
        <ReportMenu ref={this.menu} onForward={this._send} onRemove={this.askToRemove} />
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  line: { fontSize: 14, lineHeight: 24, color: color.textSecondary },
  title: { fontSize: 17, lineHeight: 28, fontWeight: 'bold', color: color.textPrimary },
  page: { flex: 1, backgroundColor: color.container },
});
