import { color } from '@app/services/theme';
import { dateText, MINUTES } from '@app/services/tools/days';
import { sceneOf, type WorkReportRecord } from '@app/view/workReport';
import { Text } from 'react-native';
import { CardFrame } from './CardFrame';
import { ListCard } from './CardPage';
import { CardRow, Line, rowStyles, WaitingRows } from './CardRows';

const summaryOf = ({ childList }: WorkReportRecord) => childList?.[0]?.content ?? '';

/** The newest reports that the user received. */
export class WorkReportCard extends ListCard<WorkReportRecord> {
  reloadsOn = ['refreshWorkReportList', 'Global_VodOrorRefresh'] as const;

  load() {
    const body = { pageIndex: 1, isSender: false, pageSize: 2 };
    this.ask<{ data?: WorkReportRecord[] }>(this.apis.getReportList, body, (reply) => this.take(reply?.data));
  }

  private renderReport = (report: WorkReportRecord, at: number) => {
    const { senderName = '', isRead, title = '', createTime, projectCode } = report;
    const mark = projectCode ? null : (
      <Text style={[rowStyles.end, { color: isRead ? color.textSecondary : color.workReportreadNo }]}>
        {isRead ? '已阅' : '未阅读'}
      </Text>
    );
    return (
      <CardRow key={at} onPress={this.opener(...sceneOf(report))}>
        <Line main end={mark} style={{ whiteSpace: 'pre' }}>{`发送人  ${senderName}`}</Line>
        <Line>{`${title} (${dateText(createTime, MINUTES)})`}</Line>
        <Line>{`${projectCode ? '项目名称' : '今日工作总结'}：${summaryOf(report)}`}</Line>
      </CardRow>
    );
  };

  render() {
    return (
      <CardFrame
        title="工作汇报"
        onMore={this.opener('workReport')}
        action={{ title: '汇报填写', onPress: this.opener('reportTemplateList') }}
      >
        {this.state.data?.map(this.renderReport) ?? <WaitingRows />}
      </CardFrame>
    );
  }
}
