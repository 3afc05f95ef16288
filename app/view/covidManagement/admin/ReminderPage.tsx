import { BasePage } from '@app/components/base';
import { DatePickerField, SwitchRow } from '@app/components/formRow';
import { DialogModal } from '@app/components/kit/DialogModal';
import { ask } from '@app/services/request/ask';
import { Delivery } from '@app/services/request/delivery';
import { color } from '@app/services/theme';
import { dateText } from '@app/services/tools/days';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { type ToolParams, templateIn } from './tools';

interface State {
  autoBroadcast: boolean;
  /** HH:mm */
  time: string;
  isAsking: boolean;
  isLoading: boolean;
}

const timeOfDay = (time: string) => {
  const [hours, minutes] = time.split(':').map(Number);
  return new Date(new Date().setHours(hours, minutes || 0, 0, 0));
};

/** When those are reminded who have not filed today's report: every day, and right now. */
export class ReminderPage extends BasePage<'covidManagement', ToolParams, State> {
  state: State = { autoBroadcast: false, time: '09:00', isAsking: false, isLoading: true };
  private template = templateIn(this.props);
  /** Whether the stored setting has come: nothing may be put in its place unseen. */
  private isKnown = false;
  /** Settings reach the server in the order in which they were made. */
  private latest: Promise<unknown> = Promise.resolve();

  componentDidMount() {
    this.load();
  }

  private load() {
    this.setState({ isLoading: true });
    this.fetch<string>({
      url: this.apis.getNotifyConfig,
      body: this.template,
      loading: true,
      take: (time) => {
        if (time) this.setState({ autoBroadcast: true, time: dateText(timeOfDay(time), 'HH:mm') });
        this.isKnown = true;
        this.setState({ isLoading: false });
      },
      failed: () => {
        this.toast('获取推送时间失败');
        this.setState({ isLoading: false });
      },
    });
  }

  private switchBroadcast = (autoBroadcast: boolean) => {
    if (this.isKnown) this.setState({ autoBroadcast }, this.updateBroadcast);
    else this.load();
  };

  private setTime = (date: Date) => this.setState({ time: dateText(date, 'HH:mm') }, this.updateBroadcast);

  private updateBroadcast = () => {
    const { autoBroadcast: on, time } = this.state;
    const { flag, ...creator } = this.template;
    const question = {
      url: this.apis.notifyTask,
      body: { flag, on, time, ...creator },
      mayLackState: true,
    };
    this.latest = this.latest
      .then(() => ask(question))
      .catch(() => this.life.isOver || this.toast('设置自动推送时间失败'));
  };

  private ask = () => this.setState({ isAsking: true });
  private dismiss = () => this.setState({ isAsking: false });

  private delivery = new Delivery(this.askAgain);

  private remind = () =>
    this.submit({
      url: this.apis.notify,
      by: 'get',
      via: (question) => this.delivery.send(question),
      body: this.template,
      mayLackState: true,
      failText: '发送失败',
      done: () => {
        this.toast('发送成功');
        this.dismiss();
        this.router.jumpPop();
      },
    });

  render() {
    const { autoBroadcast, time, isAsking, isLoading } = this.state;
    return (
      <View style={styles.page}>
        {this.renderNavBar({ title: '通知管理' })}
        <View>
          <SwitchRow
            title="定时推送"
            checked={autoBroadcast}
            disabled={isLoading}
            onCallBack={this.switchBroadcast}
          />
          {autoBroadcast && (
            <View style={styles.time}>
              <DatePickerField
                mode="time"
                title="请选择推送时间"
                limits={() => ({ value: timeOfDay(time) })}
                onOk={this.setTime}
              >
                <Text style={styles.clock}>{time}</Text>
              </DatePickerField>
            </View>
          )}
        </View>
        <View style={styles.row}>
          <Text style={styles.label}>发送通知</Text>
          <TouchableOpacity role="button" hitSlop={8} style={styles.button} onPress={this.ask}>
            <Text style={styles.send}>发送</Text>
          </TouchableOpacity>
        </View>
        <DialogModal
          visible={isAsking}
          title="温馨提示"
          onClose={this.dismiss}
          footer={[
            { text: '取消', onPress: this.dismiss },
            { text: '确定', onPress: this.remind },
          ]}
        >
          <Text style={styles.question}>是否给今日未填写人员发送消息通知?</Text>
        </DialogModal>
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.colorBgGray },
  time: {
    ...StyleSheet.absoluteFillObject,
    left: '35%',
    right: '35%',
    alignItems: 'center',
    justifyContent: 'center',
  },
  clock: { paddingHorizontal: 12, fontSize: 17, lineHeight: 44, color: color.primary },
  row: {
    minHeight: 48,
    marginTop: 10,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    backgroundColor: color.container,
  },
  label: { fontSize: 14, lineHeight: 20, color: color.textPrimary },
  button: {
    minHeight: 30,
    paddingHorizontal: 18,
    justifyContent: 'center',
    borderRadius: 4,
    backgroundColor: color.primary,
  },
  send: { fontSize: 14, color: color.textPureWhite },
  question: { fontSize: 15, lineHeight: 22, textAlign: 'center', color: color.textPrimary },
});
