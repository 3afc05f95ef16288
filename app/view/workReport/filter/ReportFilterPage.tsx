import { Image } from '@app/components/kit/Image';
import { MainButton } from '@app/components/widgets/MainButton';
import { color } from '@app/services/theme';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { INVESTMENT_FORM, type InvestProject, type ReportFilterChoice } from '../reports';
import { type Choice, ChoicePage } from './ChoicePage';
import { chipLists, chooseAllChips } from './chips';
import { lastMonth } from './period';

interface FilterParams {
  /** What was chosen last. */
  chooseData?: ReportFilterChoice;
  screeningCall: (choice: ReportFilterChoice) => void;
}

interface State extends Choice {
  projectName: string;
  /** Nothing was chosen: all days are meant, and not those that are shown. */
  chongzhi: boolean;
}

/** Narrows the lists of reports. */
export class ReportFilterPage extends ChoicePage<FilterParams, State> {
  protected pageScene = 'workScreening' as const;
  protected chips = 'filter' as const;
  private last = this.props.chooseData;
  state: State = {
    start: this.last?.start || lastMonth().start,
    end: this.last?.end || lastMonth().end,
    send: this.last?.send ?? [],
    receive: this.last?.receive ?? [],
    projectName: this.last?.projectName ?? '',
    recent: {},
    chongzhi: !this.last?.start,
  };

  protected change(changed: Partial<Choice>) {
    this.setState({ ...changed, chongzhi: false } as State);
  }

  private resetClick = () => {
    chooseAllChips(this.chips);
    this.setState({ ...lastMonth(), send: [], receive: [], projectName: '', chongzhi: true });
  };

  private confirmClick = () => {
    const { start, end, send, receive, projectName, chongzhi } = this.state;
    this.props.screeningCall({
      start: chongzhi ? '' : start,
      end: chongzhi ? '' : end,
      template: chipLists().filter.filter(({ type }) => type),
      send,
      receive,
      projectName,
    });
    this.router.jumpPop();
  };

  private chooseProject = () =>
    this.router.jumpToPage('chooseInvestProject', {
      callback: ({ projectName = '' }: InvestProject) => this.setState({ projectName }),
    });

  render() {
    const { projectName } = this.state;
    const hasProjects = chipLists().filter.some(({ name, type }) => name === INVESTMENT_FORM && type);
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '筛选' })}
        <ScrollView style={{ flex: 1 }} contentContainerStyle={styles.blocks}>
          {this.renderPeriod('选择日期')}
          {this.renderChips()}
          {hasProjects && (
            <TouchableOpacity role="button" style={styles.project} onPress={this.chooseProject}>
              <Text style={styles.text}>选择项目</Text>
              <Text
                numberOfLines={1}
                style={[styles.name, { color: projectName ? color.textPrimary : color.textSecondary }]}
              >
                {projectName || '请选择项目'}
              </Text>
              <Image source={this.Images.rightB.source} style={styles.arrow} />
            </TouchableOpacity>
          )}
          {this.renderPersons('send')}
          {this.renderPersons('receive')}
        </ScrollView>
        <View style={styles.foot}>
          <TouchableOpacity role="button" style={styles.button} onPress={this.resetClick}>
            <Text style={styles.buttonText}>重置</Text>
          </TouchableOpacity>
          <MainButton isBar title="确定" onPress={this.confirmClick} style={{ flex: 2 }} />
        </View>
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  blocks: { gap: 10, paddingBottom: 16 },
  project: {
    minHeight: 48,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: color.container,
  },
  name: { flex: 1, marginLeft: 16, fontSize: 14, textAlign: 'right' },
  arrow: { width: 14, height: 14, marginLeft: 4, resizeMode: 'contain' },
  foot: { flexDirection: 'row' },
  button: {
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    flex: 1,
    backgroundColor: color.container,
  },
  text: { fontSize: 15, fontWeight: 'bold', color: color.textPrimary },
  buttonText: { fontSize: 16, color: color.textPrimary },
});
