import { BasePage } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import type { PersonalLabel } from '@app/services/personSelection';
import { ask } from '@app/services/request/ask';
import { color } from '@app/services/theme';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';

interface PersonLabelsParams {
  userCode: string;
  /** The labels were saved. */
  callBack?: () => void;
}

interface Labels {
  chosen: readonly PersonalLabel[];
  others: readonly PersonalLabel[];
}

const without = (labels: readonly PersonalLabel[], { code }: PersonalLabel) =>
  labels.filter((label) => label.code !== code);

/** By colleague: whoever opens the page again sees what it saves. */
const saves = new Map<string, Promise<void>>();

/** Which of the user's labels a colleague bears. Leaving the page saves it. */
export class PersonLabelsPage extends BasePage<
  'addressBookControl',
  PersonLabelsParams,
  { isEditing: boolean }
> {
  state = { isEditing: false };
  private labels = this.loaded<Labels, { isChoice?: PersonalLabel[]; noChoice?: PersonalLabel[] }>({
    from: async () => {
      const { userCode } = this.props;
      await saves.get(userCode);
      return ask({ url: this.apis.getPersonLabel + encodeURIComponent(userCode) });
    },
    read: (labels) => labels && { chosen: labels.isChoice ?? [], others: labels.noChoice ?? [] },
    failText: '请求失败，请稍后重试',
  });

  componentDidMount() {
    this.labels.load();
  }

  componentWillUnmount() {
    const choice = this.labels.data?.chosen;
    const { userCode, callBack } = this.props;
    // Nothing is saved before the labels are there.
    if (!choice) return;
    const save = this.submit({
      url: this.apis.setPersonLabel,
      by: 'post',
      mayLackState: true,
      body: { userCode, choice },
      loading: false,
      accepted: () => callBack?.(),
      failText: '提交失败，请稍后重试',
    });
    saves.set(userCode, save);
  }

  private press(label: PersonalLabel, isChosen: boolean) {
    const { chosen, others } = this.labels.data!;
    this.labels.fill(
      isChosen
        ? { chosen: without(chosen, label), others: [...others, label] }
        : { chosen: [...chosen, label], others: without(others, label) },
    );
  }

  private renderHead(title: string) {
    return (
      <View style={styles.head}>
        <View style={styles.mark} />
        <Text role="heading" aria-level={2} style={styles.text}>
          {title}
        </Text>
      </View>
    );
  }

  private renderLabel(label: PersonalLabel, isChosen: boolean) {
    const { isEditing } = this.state;
    const size = this.windowWidth > 320 ? 12 : 10;
    return (
      <TouchableOpacity
        key={label.code}
        role="button"
        disabled={isChosen && !isEditing}
        style={[styles.chip, { borderColor: isChosen ? color.primary : color.divider }]}
        onPress={() => this.press(label, isChosen)}
      >
        {!isChosen && (
          <Image source={this.Images.icon_information_add.source} style={{ width: size, height: size }} />
        )}
        <Text numberOfLines={1} style={{ fontSize: 13, color: isChosen ? color.primary : color.textPrimary }}>
          {label.name}
        </Text>
        {isChosen && isEditing && <Image source={this.Images.icon_remove.source} style={styles.remove} />}
      </TouchableOpacity>
    );
  }

  private renderLabels = ({ chosen, others }: Labels) => (
    <ScrollView style={styles.page}>
      {this.renderHead('已选标签')}
      <View style={styles.chips}>{chosen.map((label) => this.renderLabel(label, true))}</View>
      {this.renderHead('所有标签')}
      <View style={styles.chips}>{others.map((label) => this.renderLabel(label, false))}</View>
    </ScrollView>
  );

  render() {
    const { isEditing } = this.state;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: '标签详情',
          rightButton: this.renderRightButton({
            title: isEditing ? '完成' : '编辑',
            onPress: () => this.setState({ isEditing: !isEditing }),
          }),
        })}
        {this.labels.render(this.renderLabels)}
        {this.renderLoading()}
        {this.renderWaterMark()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  head: { height: 48, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center', gap: 8 },
  mark: { width: 3, height: 14, borderRadius: 2, backgroundColor: color.primary },
  chips: { paddingHorizontal: 16, paddingBottom: 12, flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  chip: {
    maxWidth: '100%',
    height: 32,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 4,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
  },
  remove: { position: 'absolute', top: -8, right: -8, width: 16, height: 16 },
  text: { fontSize: 15, color: color.textPrimary },
  page: { flex: 1, backgroundColor: color.container },
});
