import { BasePage } from '@app/components/base';
import { DividerLine } from '@app/components/formRow';
import { Image } from '@app/components/kit/Image';
import { EmptyDataView } from '@app/components/lists';
import { color } from '@app/services/theme';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';

interface Description {
  label: string;
  value: string;
}

interface ChooseParams {
  data: readonly Description[];
  /** Labels that were chosen before, a comma behind each. */
  questionDescName?: string;
  completeCallback: (chosen: Description) => void;
}

/** Ticks what is wrong with a check item. */
export class ChooseProblemPage extends BasePage<
  'deliveryCheckBuild',
  ChooseParams,
  { chosen: ReadonlySet<string> }
> {
  state = { chosen: new Set((this.props.questionDescName ?? '').split(',').filter(Boolean)) };

  private turn(label: string) {
    this.setState(({ chosen }) => {
      const next = new Set(chosen);
      if (!next.delete(label)) next.add(label);
      return { chosen: next };
    });
  }

  private complete = () => {
    const ticked = this.props.data.filter(({ label }) => this.state.chosen.has(label));
    const joined = (field: keyof Description) => ticked.map((each) => `${each[field]},`).join('');
    this.props.completeCallback({ label: joined('label'), value: joined('value') });
    this.router.jumpPop();
  };

  render() {
    const { data } = this.props;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: '问题描述',
          rightButton: this.renderRightButton({ title: '确定', onPress: this.complete }),
        })}
        {!data.length && <EmptyDataView />}
        <ScrollView>
          {data.map(({ label, value }) => {
            const isChosen = this.state.chosen.has(label);
            const mark = isChosen ? this.Images.isChecked_ic : this.Images.notChecked_ic;
            return (
              <View key={value} style={styles.ground}>
                <TouchableOpacity
                  role="checkbox"
                  aria-checked={isChosen}
                  style={styles.row}
                  onPress={() => this.turn(label)}
                >
                  <Image source={mark.source} style={styles.mark} />
                  <Text numberOfLines={2} style={styles.label}>
                    {label}
                  </Text>
                </TouchableOpacity>
                <DividerLine />
              </View>
            );
          })}
        </ScrollView>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  row: { minHeight: 55, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center' },
  mark: { width: 20, height: 20, marginRight: 12 },
  label: { flex: 1, fontSize: 15, lineHeight: 22, color: color.textPrimary },
  ground: { backgroundColor: color.container },
});
