import { BasePage } from '@app/components/base';
import { DividerLine } from '@app/components/formRow';
import { DragHandle } from '@app/components/kit/DragHandle';
import { Image } from '@app/components/kit/Image';
import { PullScrollView } from '@app/components/kit/PullScrollView';
import { Sortable } from '@app/components/kit/Sortable';
import { color } from '@app/services/theme';
import { StyleSheet, Text, View } from 'react-native';
import type { EditedQuestion } from './template';

interface TemplateOrderParams {
  questions: readonly EditedQuestion[];
  /** Gets them in their new order. */
  updateQuestions: (questions: EditedQuestion[]) => void;
}

/** The questions of a template, to be dragged into another order. */
export class TemplateOrderPage extends BasePage<'covidManagement', TemplateOrderParams> {
  /** Places of the questions, once one was moved. */
  private order?: string[];

  private keep = (order: string[]) => {
    this.order = order;
  };

  private save = () => {
    const { questions, updateQuestions } = this.props;
    if (this.order) updateQuestions(this.order.map((at) => questions[Number(at)]));
    this.router.jumpPop();
  };

  render() {
    return (
      <View style={styles.page}>
        {this.renderNavBar({
          title: '问题顺序',
          rightButton: this.renderRightButton({ title: '保存', onPress: this.save }),
        })}
        <PullScrollView style={{ flex: 1 }}>
          <Sortable
            byHandle
            data={this.props.questions ?? []}
            onOrderChange={this.keep}
            renderRow={({ item }) => (
              <View style={styles.row}>
                <View style={styles.line}>
                  <Text numberOfLines={1} style={styles.title}>
                    {item.title}
                  </Text>
                  <DragHandle style={styles.handle}>
                    <Image source={this.Images.covidSort.source} style={styles.icon} />
                  </DragHandle>
                </View>
                <DividerLine style={styles.divider} />
              </View>
            )}
          />
        </PullScrollView>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.colorBgGray },
  row: { backgroundColor: color.container },
  line: { height: 44, paddingLeft: 16, flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1, minWidth: 0, fontSize: 15, lineHeight: 22, color: color.textPrimary },
  handle: { paddingHorizontal: 16, paddingVertical: 10 },
  icon: { width: 24, height: 24 },
  divider: { marginLeft: 16 },
});
