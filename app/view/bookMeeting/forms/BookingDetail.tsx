import { BasePage } from '@app/components/base';
import type { Refusal } from '@app/services/request/ask';
import { appStyles, color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { tellOfBookings } from '../events';

interface DetailButton {
  text: string;
  isFilled?: boolean;
  isDisabled?: boolean;
  onPress: () => void;
}

/** What the pages of ordinary and of reception bookings have in common. */
export abstract class BookingDetail<P, S = {}> extends BasePage<'bookMeeting', P, S> {
  protected problemOf = (refusal: Refusal) =>
    refusal.textOr(refusal.body ? '获取详情失败' : '获取详情失败，请稍后再试');

  /** The server knows of no such booking. */
  protected leaveNothing(): undefined {
    this.toast('没有获取到预定信息');
    this.router.jumpPop();
  }

  /** The lists below show what the server has of it. */
  protected tellOfCancelling() {
    tellOfBookings();
  }

  protected async askToCancel(url: string, body: object) {
    const leave = () => this.router.jumpPop();
    if (await this.confirmed('确定取消此会议么？'))
      void this.submit({
        url,
        by: 'get',
        mayLackState: true,
        body,
        accepted: () => this.tellOfCancelling(),
        done: leave,
        failText: '取消会议失败,请稍后再试',
        failed: (text, { isTold }) => {
          this.toast(text, 3);
          if (!isTold) return;
          // Somebody else was faster.
          this.tellOfCancelling();
          leave();
        },
      });
  }

  protected renderButtons(buttons: DetailButton[]) {
    return (
      <View style={styles.buttons}>
        {buttons.map(({ text, isFilled, isDisabled, onPress }) => {
          const ink = isDisabled ? color.textSecondary : isFilled ? color.textPureWhite : color.primary;
          return (
            <TouchableOpacity
              key={text}
              role="button"
              aria-disabled={isDisabled}
              style={[
                styles.button,
                { borderColor: isDisabled ? color.divider : color.primary },
                isFilled && styles.filled,
              ]}
              onPress={onPress}
            >
              <Text style={{ fontSize: 15, color: ink }}>{text}</Text>
            </TouchableOpacity>
          );
        })}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  buttons: {
    padding: 12,
    flexDirection: 'row',
    gap: 12,
    backgroundColor: color.container,
    borderColor: color.divider,
    borderTopWidth: appStyles.cssSize.minSize,
  },
  button: {
    flex: 1,
    height: 42,
    borderWidth: 1,
    borderRadius: 4,
    alignItems: 'center',
    justifyContent: 'center',
  },
  filled: { backgroundColor: color.primary },
});
