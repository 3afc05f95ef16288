import { BasePage } from '@app/components/base';
import { NetworkErrorView } from '@app/components/lists';
import { appStyles } from '@app/services/theme';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { chipArea, LabelChip } from './LabelChip';
import { type ContactLabelEntry, fixedLabels } from './labels';

interface LabelFilterParams {
  /** Names that are chosen already. */
  labels?: readonly string[];
  callBack?: (labels: string[]) => void;
}

interface State {
  /** Undefined until the first answer. */
  labels?: readonly ContactLabelEntry[];
  /** Codes of the chosen labels. */
  chosen: readonly string[];
  hasFailed?: boolean;
}

/** They tell the labels that everybody has from the others, and never leave the page. */
const codes = ['11111111', '2222222', '3333333'];
const shared = fixedLabels.map((label, at) => ({ ...label, code: codes[at] }));

/** The labels that a list of external contacts is narrowed to. */
export class LabelFilterPage extends BasePage<'tabAddressBook', LabelFilterParams, State> {
  state: State = { chosen: [] };

  componentDidMount() {
    this.load();
  }

  private load = () => {
    this.setState({ hasFailed: false });
    this.fetch<ContactLabelEntry[] | null>({
      url: this.apis.contactLabelList,
      loading: true,
      take: (own) => {
        const labels = Array.isArray(own) ? [...shared, ...own] : [];
        const isChosen = ({ name }: ContactLabelEntry) => this.props.labels?.includes(name);
        this.setState({ labels, chosen: labels.filter(isChosen).map(({ code }) => code!) });
      },
      // Nobody is told that there are no labels when they only did not come.
      failed: () => this.setState({ hasFailed: true }),
    });
  };

  private toggle = ({ code }: ContactLabelEntry) =>
    this.setState(({ chosen }) => ({
      chosen: chosen.includes(code!) ? chosen.filter((each) => each !== code) : [...chosen, code!],
    }));

  private confirm = () => {
    const { labels = [], chosen } = this.state;
    this.props.callBack?.(labels.filter(({ code }) => chosen.includes(code!)).map(({ name }) => name));
    this.router.jumpPop();
  };

  private renderLabels(labels: readonly ContactLabelEntry[]) {
    const { color } = appStyles;
    if (!labels.length)
      return <Text style={[styles.nothing, { color: color.textSecondary }]}>您还没有添加标签</Text>;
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
          <TouchableOpacity
            role="button"
            style={[styles.button, { flex: 2, backgroundColor: color.container }]}
            onPress={() => this.setState({ chosen: [] })}
          >
            <Text style={{ fontSize: 16, color: color.textPrimary }}>重置</Text>
          </TouchableOpacity>
          <TouchableOpacity
            role="button"
            style={[styles.button, { flex: 3, backgroundColor: color.primary }]}
            onPress={this.confirm}
          >
            <Text style={{ fontSize: 16, color: color.textPureWhite }}>确认</Text>
          </TouchableOpacity>
        </View>
      </>
    );
  }

  render() {
    const { labels, hasFailed } = this.state;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '筛选' })}
        {hasFailed && <NetworkErrorView errMessage="请求失败，请稍后再试" onRetry={this.load} />}
        {labels && this.renderLabels(labels)}
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  nothing: { margin: 'auto', fontSize: 15 },
  buttons: { flexDirection: 'row' },
  button: { height: 50, alignItems: 'center', justifyContent: 'center' },
});
