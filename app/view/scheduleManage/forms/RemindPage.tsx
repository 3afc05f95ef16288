/*
 * Lists the reminder titles as radio rows and hands the chosen one back to the opener. A tap just
 * keeps the option in the state; the button in the bar passes it to `callBack` and leaves the
 * page. Leaving by any other way than `confirm` calls nothing here.
 */
import { BasePage } from '@app/components/base';
import { DividerLine } from '@app/components/formRow';
import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { type ReminderCode, reminderTitles } from '../schedules';

export interface ReminderOption {
  typeIndex: ReminderCode;
  title: string;
}

interface RemindParams {
  /** Title of the reminder so far. */
  remindTitle?: string;
  /** Gets nothing when the user has only confirmed. */
  callBack?: (chosen?: ReminderOption) => void;
}

/**
 * The position in `reminderTitles` is the code that gets saved: the third title has `typeIndex` 2.
 * Putting a title in between would shift the codes of all that follow.
 */
const options = reminderTitles.map((title, at): ReminderOption => ({ typeIndex: at as ReminderCode, title }));

/** When a schedule reminds those who take part. */
export class RemindPage extends BasePage<'scheduleManage', RemindParams, { selectItem?: ReminderOption }> {
  state: { selectItem?: ReminderOption } = {};

  private confirm = () => {
    // The choice is handed over before the page is left. With no tap `selectItem` is undefined,
    // which the opener must take as "unchanged".
    this.props.callBack?.(this.state.selectItem);
    this.router.jumpPop();
  };

  render() {
    // A tapped option wins over the title that came in. Rows are compared by title, not by code,
    // so a title that is not in the list marks no row, and two equal titles would both be marked.
    const marked = this.state.selectItem?.title ?? this.props.remindTitle;
    const { confirm_icon, radioSelected_icon, radioUnSelected_icon } = this.Images;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: '提醒',
          rightButton: this.renderRightButton({
            images: [
              {
                source: confirm_icon.source,
                label: '确定',
                imageStyle: { width: 17, height: 17 },
                onPress: this.confirm,
              },
            ],
          }),
        })}
        <ScrollView role="radiogroup" style={{ flex: 1 }}>
          {options.map((option) => {
            const isMarked = option.title === marked;
            return (
              <TouchableOpacity
                key={option.typeIndex}
                role="radio"
                aria-checked={isMarked}
                style={styles.ground}
                onPress={() => this.setState({ selectItem: option })}
              >
                <View style={styles.row}>
                  <Text style={styles.title}>{option.title}</Text>
                  <Image
                    source={(isMarked ? radioSelected_icon : radioUnSelected_icon).source}
                    style={styles.radio}
                  />
                </View>
                <DividerLine />
              </TouchableOpacity>
            );
          })}
        </ScrollView>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  row: { minHeight: 44, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1, fontSize: 14, color: color.textPrimary },
  radio: { width: 20, height: 20, resizeMode: 'contain' },
  ground: { backgroundColor: color.container },
});
