import { BasePage } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import { globals } from '@app/services/globals';
import { isBirthdayToday, openGreeting, yearsToday } from '@app/view/birthdayRemind';
import { StyleSheet, TouchableOpacity, View } from 'react-native';

/** Lies over the work tab and opens the day's greetings again. */
export class GreetingFloatIcons extends BasePage<'main'> {
  /** Decided once: the icons stay for as long as the tab does. */
  private years = yearsToday();
  private hasBirthday = isBirthdayToday();

  inductionClick = () => {
    const data = { data: this.years ?? 0, clickActivate: true };
    void openGreeting('EntryDelvarineRemindModal', data);
  };
  birthdayClick = () => void openGreeting('BirthdayModal');

  render() {
    const hasAnniversary = this.years !== undefined;
    const count = Number(hasAnniversary) + Number(this.hasBirthday);
    if (!count) return null;
    const { kvz_ruzhi_log, kvz_shengr_log } = this.Images;
    return (
      <View style={[styles.column, { top: globals.shortcutEntranceHeight - 16 - 50 * count }]}>
        {hasAnniversary ? (
          <TouchableOpacity role="button" accessibilityLabel="入职周年" onPress={this.inductionClick}>
            <Image source={kvz_ruzhi_log.source} style={styles.icon} />
          </TouchableOpacity>
        ) : null}
        {this.hasBirthday ? (
          <TouchableOpacity
            role="button"
            accessibilityLabel="生日快乐"
            style={hasAnniversary && { marginTop: 6 }}
            onPress={this.birthdayClick}
          >
            <Image source={kvz_shengr_log.source} style={styles.icon} />
          </TouchableOpacity>
        ) : null}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  column: { position: 'absolute', right: 0, width: 50, alignItems: 'center' },
  icon: { width: 48, height: 48 },
});
