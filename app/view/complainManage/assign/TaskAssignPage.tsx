import { BasePage } from '@app/components/base';
import { DividerLine, PickerField } from '@app/components/formRow';
import { Image } from '@app/components/kit/Image';
import { points, web } from '@app/components/kit/web';
import { PersonCheckInput } from '@app/components/personCheck/PersonCheckInput';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { Delivery } from '@app/services/request/delivery';
import { color } from '@app/services/theme';
import { dateText, MINUTES } from '@app/services/tools/days';
import dayjs from 'dayjs';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import {
  bodyKeysOf,
  type ComplaintListItem,
  type ComplaintSubProcess,
  isResidential,
  PLANNING,
  SERVICE,
} from '../complaints';
import { deadlineColumns, firstDeadline, wireTime } from './deadline';

interface AssignParams {
  data: ComplaintListItem;
  /** Of a product-quality task: whether workers are to be sent. */
  params?: { isDisPatch?: boolean };
  complainType?: number;
  /** 1: the project is not online. */
  mark?: number;
  paramsArr?: readonly object[];
  /** Gives the assignments that the complaint has got since this was opened. */
  added?: () => Promise<ComplaintSubProcess[]>;
}

interface SentAssignment {
  TaskTypeCode?: number;
  AssignPersonnelCode: string;
  AssignCompletionTime: string;
}

interface AssignState {
  taskType?: number;
  handler: { name: string; code: string };
  deadline: string[];
  isConfirmed: boolean;
}

const ENGINEERING = 1;
const residentialTypes = ['对客沟通', '工程实施', '征询专业意见', '投诉升级'].map((label, code) => ({
  label,
  code,
}));
const commercialTypes = ['对客沟通', '服务执行', '征询专业意见'].map((label, at) => ({
  label,
  code: at + 1,
}));

/** Gives a complaint's task to somebody, with a deadline. */
export class TaskAssignPage extends BasePage<'complainManage', AssignParams, AssignState> {
  state: AssignState = { handler: { name: '', code: '' }, deadline: firstDeadline(), isConfirmed: false };
  /** By code: of whom it was assigned to, the complaint has only the name. */
  private names: Record<string, string> = {};
  private isMadeOf = (
    { TaskTypeCode, AssignPersonnelCode, AssignCompletionTime }: SentAssignment,
    { taskType, assignPersonnelName, assignCompletionTime }: ComplaintSubProcess,
  ) =>
    taskType === TaskTypeCode &&
    assignPersonnelName === this.names[AssignPersonnelCode] &&
    dateText(assignCompletionTime, MINUTES) === AssignCompletionTime;
  private delivery = new Delivery<ComplaintSubProcess>(async (sent: SentAssignment) =>
    (await this.props.added?.())?.find((process) => this.isMadeOf(sent, process)),
  );
  private columns = deadlineColumns();
  private types = isResidential(this.props.data) ? residentialTypes : commercialTypes;

  private get problem() {
    const { data, complainType, params = {} } = this.props;
    const { taskType, handler, deadline } = this.state;
    const isEngineering = taskType === ENGINEERING;
    if (isResidential(data) && isEngineering && complainType === SERVICE)
      return '客户服务类投诉不能分配工程实施';
    if (isResidential(data) && isEngineering && complainType === PLANNING)
      return '规划设计类投诉不能分配工程实施';
    if (isEngineering && Object.keys(params).length && !params.isDisPatch) return '需要选择派工的任务';
    if (taskType === undefined) return '请选择任务类型';
    if (!handler.code) return '请选处理人员';
    if (wireTime(deadline) < dayjs().format('YYYY-MM-DD HH:mm')) return '处理时间不能小于当前时间';
    return undefined;
  }

  private assign = () => {
    const { problem } = this;
    if (problem) return this.toast(problem);
    const { data, mark, paramsArr } = this.props;
    const { taskType, handler, deadline } = this.state;
    const isNotOnline = mark === 1;
    const url = isNotOnline ? this.apis.taskAssignNotOnline : this.apis.taskAssign;
    const body = {
      ...bodyKeysOf(data),
      AgentCode: globals.userInfo?.id,
      AgentName: globals.userInfo?.displayName,
      TaskTypeCode: taskType,
      AssignPersonnelCode: handler.code,
      AssignCompletionTime: wireTime(deadline),
      ...(paramsArr?.length && { taskProblemList: paramsArr }),
    };
    void this.busily(async () => {
      this.names[handler.code] = handler.name;
      await this.delivery.send(async (made) => {
        if (made && this.isMadeOf(body, made)) return undefined;
        // No assignment can be changed: this would be another one.
        if (made) await this.askAgain();
        return { url, by: 'post', body };
      });
      eventBus.emit(isNotOnline ? 'cm_refresHomeNotOnline' : 'cm_refresHome');
      eventBus.emit('cm_refreshListLeft');
      this.router.jumpPop();
    });
  };

  private renderTypes() {
    const { taskType } = this.state;
    return (
      <View style={styles.types}>
        <Text style={styles.title}>任务类型</Text>
        <View role="radiogroup" aria-label="任务类型" style={styles.options}>
          {this.types.map(({ label, code }, at) => {
            const isChosen = code === taskType;
            const circle = isChosen ? this.Images.circleBtn_selected : this.Images.circleBtn_unselected;
            return (
              <TouchableOpacity
                key={code}
                role="radio"
                aria-checked={isChosen}
                style={[styles.option, { width: at % 2 ? '43%' : '57%' }]}
                onPress={() => this.setState({ taskType: code })}
              >
                <Image source={circle.source} style={styles.circle} />
                <Text style={styles.text}>{label}</Text>
              </TouchableOpacity>
            );
          })}
        </View>
      </View>
    );
  }

  private renderDeadline() {
    const { deadline, isConfirmed } = this.state;
    const [date, hour, minute] = deadline;
    return (
      <PickerField
        data={this.columns}
        cols={3}
        cascade={false}
        title="处理期限"
        fontSize={15}
        value={deadline}
        onOk={(chosen) => this.setState({ deadline: chosen.map(String), isConfirmed: true })}
      >
        <View style={styles.row}>
          <Text style={styles.title}>处理期限</Text>
          <Text style={[styles.value, { color: isConfirmed ? color.textPrimary : color.textSecondary }]}>
            {isConfirmed ? `${date} ${hour}${minute}` : '请选择处理期限'}
          </Text>
          <Image source={this.Images.ic_right_arrow.source} style={styles.arrow} />
        </View>
      </PickerField>
    );
  }

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: this.strings.CMAssign,
          rightButton: this.renderRightButton({ title: '分配', onPress: this.assign }),
        })}
        <View style={styles.form}>
          {this.renderTypes()}
          <DividerLine style={styles.line} />
          <PersonCheckInput
            title="处理人员"
            placeholder="请选择处理人员"
            value={this.state.handler}
            onChange={(handler) => this.setState({ handler })}
          />
          {this.renderDeadline()}
        </View>
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  form: { marginTop: 10, backgroundColor: color.container },
  types: { flexDirection: 'row', paddingLeft: 16, paddingRight: 8, paddingVertical: 8 },
  title: {
    marginRight: 20,
    fontSize: 14,
    lineHeight: 32,
    color: color.textPrimary,
    ...web({ width: points(75) }),
  },
  options: { flex: 1, flexDirection: 'row', flexWrap: 'wrap' },
  // The longest ones stand in the first column.
  option: { minHeight: 32, flexDirection: 'row', alignItems: 'center', gap: 4 },
  circle: { width: 18, height: 18 },
  line: { marginLeft: 16 },
  row: { minHeight: 44, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center' },
  value: { flex: 1, fontSize: 14 },
  arrow: { width: 16, height: 16 },
  text: { fontSize: 14, color: color.textPrimary },
});
