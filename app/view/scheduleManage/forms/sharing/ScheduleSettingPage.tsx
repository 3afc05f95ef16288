/*
 * Draws two cards: one leads to the people who may see the user's calendar, the other lists the
 * calendars shared with the user. `users` loads that list once the page is mounted, and `render`
 * draws from it. Showing or hiding a calendar patches the loaded entries in place, whereas
 * unsubscribing loads the list again. After either change `tellCalendars` is called, so that views
 * outside this page can follow.
 */
import { BasePage } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import { tellCalendars } from '@app/services/events/calendars';
import { color } from '@app/services/theme';
import { words } from '@app/services/tools/words';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { SharedCalendarEntry } from '../../schedules';

/**
 * Used for the row and for the name inside it, so that the name can be tapped over the full height
 * of the row.
 */
const ROW = 48;

/** Whose calendars the user sees, and the way to those who see the user's. */
export class ScheduleSettingPage extends BasePage<'scheduleManage', {}, { showList: boolean }> {
  /**
   * Holds the folding only; the entries live in `users` and survive it.
   */
  state = { showList: true };
  /**
   * An answer without a list is read as an empty one, so the code below can map over it.
   */
  private users = this.loaded<readonly SharedCalendarEntry[]>({
    url: () => this.apis.getShareInfo,
    read: (users) => users ?? [],
  });

  componentDidMount() {
    this.users.load();
  }

  /**
   * Works from the previous state, so two quick taps cancel each other out.
   */
  private fold = () => this.setState(({ showList }) => ({ showList: !showList }));

  /**
   * Sends the opposite of the mark that was tapped: an entry with `isShow` true asks for false.
   * The mark itself changes only in `done`, so a refused switch keeps the old one.
   */
  private switchShown = ({ shareUserCode, isShow }: SharedCalendarEntry) =>
    void this.submit({
      url: this.apis.updateShareShow,
      mayLackState: true,
      by: 'get',
      body: { shareUserCode, isShow: !isShow },
      accepted: () => tellCalendars(),
      // Only the entry with the same code is copied and flipped; the others stay the same objects.
      // If nothing is loaded, `?.` hands on undefined instead of failing.
      done: () =>
        this.users.fill(
          this.users.data?.map((user) =>
            user.shareUserCode === shareUserCode ? { ...user, isShow: !isShow } : user,
          ),
        ),
      // Without a `body` this handler adds no message of its own. With one, the text of the
      // refusal is shown and the calendars are told, but the marks are left alone.
      failed: (text, { body }) => {
        if (!body) return;
        this.toast(text);
        tellCalendars();
      },
    });

  /**
   * Nothing is sent until the user has confirmed. Success and a refusal with a `body` both end in
   * `reload`.
   */
  private unsubscribe = async ({ shareUserCode, shareUserName }: SharedCalendarEntry) => {
    const reload = () => {
      tellCalendars();
      // The page may have been left while the request ran. The calendars are told even then, but a
      // list that nobody sees is not loaded again.
      if (!this.life.isOver) this.users.load();
    };
    if (await this.confirmed(words`确定退订${shareUserName}的日程吗`))
      void this.submit({
        url: this.apis.unsubscribeShare,
        mayLackState: true,
        by: 'get',
        body: { shareUserCode },
        accepted: reload,
        // With a `body`, its text is shown and the list is loaded again, since it may no longer
        // match the server. Without one, a fixed text appears and the list stays.
        failed: (text, { body }) => {
          this.toast(body ? text : '删除失败');
          if (body) reload();
        },
      });
  };

  /**
   * Three separate touch areas: the mark switches the calendar, the name opens it with the whole
   * entry as `user`, and the last icon unsubscribes.
   */
  private renderUser = (user: SharedCalendarEntry) => {
    const { share_clicked, share_unClicked, share_more } = this.Images;
    const { shareUserName, isShow } = user;
    return (
      <View key={user.shareUserCode} style={styles.row}>
        <TouchableOpacity
          role="checkbox"
          aria-checked={isShow}
          aria-label={words`在我的日程中显示${shareUserName}的日程`}
          style={styles.button}
          onPress={() => this.switchShown(user)}
        >
          <Image source={(isShow ? share_clicked : share_unClicked).source} style={styles.icon} />
        </TouchableOpacity>
        <TouchableOpacity
          role="button"
          style={styles.name}
          onPress={() => this.router.jumpToPage('otherSchedule', { otherSchedule: true, user })}
        >
          <Text numberOfLines={1} style={styles.bold}>
            {shareUserName}
          </Text>
        </TouchableOpacity>
        <TouchableOpacity
          role="button"
          aria-label={words`退订${shareUserName}的日程`}
          style={styles.button}
          onPress={() => this.unsubscribe(user)}
        >
          <Image source={share_more.source} style={styles.icon} />
        </TouchableOpacity>
      </View>
    );
  };

  /**
   * The fold button appears only when at least one entry is loaded. The list is as high as its
   * rows up to the window height less 300, so 500 in a window of 800, and scrolls beyond that.
   */
  render() {
    const { showList } = this.state;
    const { Rule_trip_hideTag, Rule_trip_showTag, ic_arrow } = this.Images;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '设置' })}
        <View style={styles.card}>
          <Text style={styles.heading}>我的日程</Text>
          <TouchableOpacity
            role="button"
            style={[styles.row, styles.inset]}
            onPress={() => this.router.jumpToPage('shareSchedule')}
          >
            <Text style={[styles.bold, { flex: 1 }]}>共享人管理</Text>
            <Image source={ic_arrow.arr_right_line} style={styles.arrow} />
          </TouchableOpacity>
        </View>
        <View style={styles.card}>
          <View style={styles.top}>
            <Text style={[styles.heading, { flex: 1 }]}>共享给我的</Text>
            {!!this.users.data?.length && (
              <TouchableOpacity
                role="button"
                aria-label={showList ? '收起' : '展开'}
                aria-expanded={showList}
                style={styles.button}
                onPress={this.fold}
              >
                <Image
                  source={(showList ? Rule_trip_showTag : Rule_trip_hideTag).source}
                  style={styles.arrow}
                />
              </TouchableOpacity>
            )}
          </View>
          {showList && (
            <ScrollView style={{ flexGrow: 0, maxHeight: this.windowHeight - 300 }}>
              {this.users.render((users) => users.map(this.renderUser), styles.problem)}
            </ScrollView>
          )}
        </View>
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  card: {
    marginTop: 16,
    marginHorizontal: 16,
    borderRadius: 8,
    overflow: 'hidden',
    backgroundColor: color.container,
  },
  top: { flexDirection: 'row', alignItems: 'center' },
  heading: { paddingHorizontal: 16, paddingVertical: 12, fontSize: 13, color: color.textSecondary },
  row: { minHeight: ROW, flexDirection: 'row', alignItems: 'center' },
  inset: { paddingHorizontal: 16 },
  problem: { paddingBottom: 20 },
  name: { flex: 1, minHeight: ROW, justifyContent: 'center' },
  bold: { fontSize: 15, fontWeight: 'bold', color: color.textPrimary },
  button: { width: 52, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  icon: { width: 24, height: 24 },
  arrow: { width: 16, height: 16, resizeMode: 'contain' },
});
