import { BasePage } from '@app/components/base';
import { ValueLine } from '@app/components/form';
import { DatePickerField, PickerField } from '@app/components/formRow';
import { AutoGrowTextInput } from '@app/components/kit/AutoGrowTextInput';
import { actionSheet } from '@app/components/kit/actionSheet';
import { alert } from '@app/components/kit/alert';
import { DialogModal } from '@app/components/kit/DialogModal';
import { LoadingBox } from '@app/components/kit/LoadingBox';
import { Modal } from '@app/components/kit/Modal';
import { PickerView } from '@app/components/kit/PickerView';
import { prompt } from '@app/components/kit/prompt';
import { SegmentedControl } from '@app/components/kit/SegmentedControl';
import { MainButton } from '@app/components/widgets/MainButton';
import { color } from '@app/services/theme';
import { dateText } from '@app/services/tools/days';
import { ActivityIndicator, ScrollView, Share, StyleSheet, Text, View } from 'react-native';
import { TabSamples } from './TabSamples';

const now = new Date();
const REACH = 10_000_000;
const latest = new Date(now.getTime() + REACH);
const midnight = new Date(latest.getFullYear(), latest.getMonth(), latest.getDate());
const earliest = new Date(Math.max(now.getTime() - REACH, midnight.getTime()));

const named = (...names: string[]) => names.map((name) => ({ label: name, value: name }));
const seasons = [named('2013', '2014'), named('春', '夏')];

interface State {
  page: number;
  conclusion: string;
  date: Date;
  time: Date;
  season: string[];
  turned?: string[];
  /** Which of the three modals is open. */
  modal?: 1 | 2 | 3;
  clicked: string;
  shared: string;
}

const Content = () => (
  <View style={styles.content}>
    <Text>Content...</Text>
    <Text>Content...</Text>
  </View>
);

/** One of each widget. */
export class WidgetDemo extends BasePage<'deliveryCheckRoom', {}, State> {
  state: State = {
    ...{ page: 0, conclusion: '', date: now, time: now, season: ['2013', '春'] },
    ...{ clicked: 'none', shared: '' },
  };

  private open = (modal?: State['modal']) => () => this.setState({ modal });
  private close = this.open();

  private showAlert = () =>
    alert('Title', 'alert content', [{ text: 'Cancel', style: 'cancel' }, { text: 'OK' }]);

  private showMenu = () => actionSheet({ options: ['标为未读', '置顶聊天'] }, () => {});

  private showActions = () => {
    const options = ['Operation1', 'Operation2', 'Operation3', 'Delete', 'Cancel'];
    const sheet = { title: 'Title', message: 'Description', destructiveButtonIndex: 3, cancelButtonIndex: 4 };
    actionSheet({ ...sheet, options }, (at) => this.setState({ clicked: options[at] }));
  };

  private share = async () => {
    const content = { message: 'Message to go with the shared url', title: 'Share Actionsheet' };
    try {
      const { activityType } = (await Share.share(content)) as { activityType?: string };
      this.setState({ shared: `Shared with ${activityType ?? ''}` });
    } catch (error) {
      if ((error as Error).name === 'AbortError') this.setState({ shared: 'Did not share' });
      else alert(String(error));
    }
  };

  private buttons: readonly [string, () => void][] = [
    ['showModal', this.open(1)],
    ['transparent:false', this.open(2)],
    ['popup', this.open(3)],
    ['Modal.alert', this.showAlert],
    ['Modal.opertation', this.showMenu],
    ['Modal.opertation (onBackHandler)', this.showMenu],
    [
      'Modal.prompt (default)',
      () => prompt('Name', 'name message', () => {}, 'default', '', ['please input name']),
    ],
    [
      'Modal.prompt (login-password)',
      () =>
        prompt('Login', 'Pleas input login information', () => {}, 'login-password', '', [
          'Please input name',
          'Please input password',
        ]),
    ],
    [
      'Modal.prompt (secure-text)',
      () => prompt('Input password', 'password message', () => {}, 'secure-text', 'sample'),
    ],
  ];

  private renderAlerts() {
    return (
      <View style={styles.column}>
        <Text role="button" onPress={() => alert('!!')}>
          alert
        </Text>
        <MainButton title="Antd Button alert" onPress={() => alert('??')} />
        <MainButton isFramed title="React Native Button alert" onPress={() => alert('?!')} />
        <MainButton isFramed title="React Native Modal.alert" onPress={this.showAlert} />
        <MainButton isFramed title="React Native showModal" onPress={this.open(1)} />
      </View>
    );
  }

  private renderPickers() {
    const { date, time, season, turned } = this.state;
    const takeDate = (next: Date) => this.setState({ date: next });
    const takeTime = (next: Date) => this.setState({ time: next });
    const takeSeason = (next: (string | number)[]) => this.setState({ season: next.map(String) });
    return (
      <View style={styles.white}>
        <DatePickerField mode="datetime" value={date} onOk={takeDate}>
          <ValueLine isRight hasArrow label="Datetime" text={dateText(date, 'YYYY-MM-DD HH:mm')} />
        </DatePickerField>
        <DatePickerField mode="date" title="Select Date" value={date} onOk={takeDate}>
          <ValueLine
            isRight
            hasArrow
            label="Date"
            text={dateText(date, 'YYYY-MM-DD')}
            placeholder="Optional"
          />
        </DatePickerField>
        <DatePickerField use12Hours mode="time" minuteStep={2} value={time} onOk={takeTime}>
          <ValueLine isRight hasArrow label="Time (am/pm)" text={dateText(time, 'hh:mm A')} />
        </DatePickerField>
        <DatePickerField mode="time" minDate={earliest} maxDate={latest} value={time} onOk={takeTime}>
          <ValueLine isRight hasArrow label="Limited time" text={dateText(time, 'HH:mm')} />
        </DatePickerField>
        <PickerField
          title="选择季节"
          cascade={false}
          data={seasons}
          value={season}
          onPickerChange={takeSeason}
          onOk={takeSeason}
        >
          <ValueLine isRight hasArrow label="Multiple" text={season.join(',')} placeholder="请选择(可选)" />
        </PickerField>
        <PickerView
          cascade={false}
          data={seasons}
          value={turned}
          onChange={(next) => this.setState({ turned: next.map(String) })}
        />
      </View>
    );
  }

  private renderModals() {
    const { modal } = this.state;
    const toast = 'Hello Toast in Modal now works';
    return (
      <View style={styles.column}>
        {this.buttons.map(([title, onPress]) => (
          <MainButton key={title} isFramed title={title} onPress={onPress} />
        ))}
        <DialogModal
          visible={modal === 1}
          title="Title"
          closable
          maskClosable
          onClose={this.close}
          footer={[{ text: 'Cancel' }, { text: 'Ok' }]}
        >
          <Content />
          <MainButton isFramed title="close modal" onPress={this.close} />
        </DialogModal>
        <Modal visible={modal === 2} animationType="slide" onRequestClose={this.close}>
          <View style={[styles.column, { paddingVertical: 220 }]}>
            <Content />
            <MainButton title={toast} onPress={() => this.toast(toast)} />
            <MainButton title="close modal" onPress={this.close} />
          </View>
        </Modal>
        <DialogModal popup maskClosable visible={modal === 3} onClose={this.close}>
          <Content />
          <MainButton title="close modal" onPress={this.close} />
        </DialogModal>
      </View>
    );
  }

  private renderSheets() {
    return (
      <View style={styles.column}>
        <MainButton isFramed title="showActionSheet" onPress={this.showActions} />
        <Text>{`clicked button: ${this.state.clicked}`}</Text>
        <MainButton isFramed title="showShareActionSheet" onPress={() => void this.share()} />
        <Text>{this.state.shared}</Text>
      </View>
    );
  }

  private renderIndicators() {
    return (
      <View style={styles.column}>
        <View style={styles.indicators}>
          <ActivityIndicator />
          <ActivityIndicator color="white" />
          <ActivityIndicator size="large" />
          <ActivityIndicator />
          <Text>正在加载</Text>
        </View>
        <LoadingBox />
        <LoadingBox text="正在加载" />
      </View>
    );
  }

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '测试 Antd Mobile' })}
        <ScrollView style={{ flex: 1, marginTop: 20, marginBottom: 34 }}>
          {this.renderAlerts()}
          <AutoGrowTextInput
            placeholder="请输入考察综合结论"
            value={this.state.conclusion}
            onChangeText={(conclusion) => this.setState({ conclusion })}
            style={[styles.white, { padding: 16 }]}
          />
          {this.renderPickers()}
          {this.renderModals()}
          <SegmentedControl
            values={['日程', '任务']}
            selectedIndex={this.state.page}
            onChange={(page) => this.setState({ page })}
            style={{ alignSelf: 'center', width: 150 }}
          />
          {this.renderSheets()}
          {this.renderIndicators()}
          <TabSamples />
        </ScrollView>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  column: { padding: 16, gap: 10 },
  white: { backgroundColor: color.container },
  content: { alignItems: 'center', paddingVertical: 16 },
  indicators: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 24 },
});
