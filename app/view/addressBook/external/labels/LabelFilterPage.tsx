import { BasePage } from '@app/components/base';
import { MainButton } from '@app/components/widgets/MainButton';
import { color } from '@app/services/theme';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { rowsIn } from '../contacts';
import { chipArea, LabelChip } from './LabelChip';
import { type ContactLabelEntry, fixedLabels } from './labels';

interface LabelFilterParams {
  /** Names that are chosen already. */
  labels?: readonly string[];
  callBack?: (labels: string[]) => void;
}

interface State {
  /** Codes of the chosen labels. */
  chosen: readonly string[];
}

/** They tell the labels that everybody has from the others, and never leave the page. */
const codes = ['11111111', '2222222', '3333333'];
const shared = fixedLabels.map((label, at) => ({ ...label, code: codes[at] }));

/** The labels that a list of external contacts is narrowed to. */
export class LabelFilterPage extends BasePage<'tabAddressBook', LabelFilterParams, State> {
  state: State = { chosen: [] };
  private labels = this.loaded<ContactLabelEntry[]>({
    url: () => this.apis.contactLabelList,
    read: (own) => [...shared, ...rowsIn(own)],
    arrived: (labels) => {
      const isChosen = ({ name }: ContactLabelEntry) => this.props.labels?.includes(name);
      this.setState({ chosen: labels.filter(isChosen).map(({ code }) => code!) });
    },
    failText: '请求失败，请稍后再试',
  });

  componentDidMount() {
    this.labels.load();
  }

  private toggle = ({ code }: ContactLabelEntry) =>
    this.setState(({ chosen }) => ({
      chosen: chosen.includes(code!) ? chosen.filter((each) => each !== code) : [...chosen, code!],
    }));

  private confirm = () => {
    const { chosen } = this.state;
    const labels = this.labels.data ?? [];
    this.props.callBack?.(labels.filter(({ code }) => chosen.includes(code!)).map(({ name }) => name));
    this.router.jumpPop();
  };

  private renderLabels = (labels: readonly ContactLabelEntry[]) => {
    if (!labels.length) return <Text style={styles.nothing}>您还没有添加标签</Text>;
    return (
      <>
        <ScrollView style={{ flex: 1 }} contentContainerStyle={chipArea}>
          {labels.map((label) => (
            <LabelChip
              key={label.code}
              name={label.name}
              isFilled={this.state.chosen.includes(label.code!)}
              onPress={() => this.toggle(label)}
            />
          ))}
        </ScrollView>
        <View style={styles.buttons}>
          <TouchableOpacity role="button" style={styles.button} onPress={() => this.setState({ chosen: [] })}>
            <Text style={styles.buttonText}>重置</Text>
          </TouchableOpacity>
          <MainButton isBar title="确认" onPress={this.confirm} style={{ flex: 3 }} />
        </View>
      </>
    );
  };

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '筛选' })}
        {this.labels.render(this.renderLabels)}
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  nothing: { margin: 'auto', fontSize: 15, color: color.textSecondary },
  buttons: { flexDirection: 'row' },
  button: {
    height: 50,
    alignItems: 'center',
    justifyContent: 'center',
    flex: 2,
    backgroundColor: color.container,
  },
  buttonText: { fontSize: 16, color: color.textPrimary },
});
