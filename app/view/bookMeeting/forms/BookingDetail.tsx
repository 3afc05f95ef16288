import { BasePage } from '@app/components/base';
import { MainButton, type MainButtonProps } from '@app/components/widgets/MainButton';
import type { Refusal } from '@app/services/request/ask';
import { appStyles, color } from '@app/services/theme';
import { StyleSheet, View } from 'react-native';
import { tellOfBookings } from '../events';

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
        perhapsDone: () => this.tellOfCancelling(),
        failed: (text, { isTold, body }) => {
          this.toast(text, 3);
          // Somebody else was faster.
          if (isTold && 'state' in body) leave();
        },
      });
  }

  /** To change the booking, and back to the rooms. */
  protected renderButtons(...buttons: MainButtonProps[]) {
    return (
      <View style={styles.buttons}>
        {buttons.map((button) => (
          <MainButton key={button.title} {...button} style={styles.button} />
        ))}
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
  // Their words need unlike widths.
  button: { flexGrow: 1, flexShrink: 1 },
});
