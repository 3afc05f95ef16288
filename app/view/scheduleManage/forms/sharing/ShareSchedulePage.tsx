/*
 * Edits the list of people who may see the user's calendar and sends it as a whole. On mounting,
 * two requests start: one for the earlier grants, which `takeGrants` merges into the list, and one
 * for the names of the rights, kept in `globals.sharePowers`. Adding, removing and choosing rights
 * change only the state until `send`. That method first makes sure the earlier grants are in, then
 * fills in missing rights and closes the page through `update`. `hasGrants` and `removed` keep a
 * late answer from being merged twice or undoing a removal.
 */
import { BasePage } from '@app/components/base';
import { DividerLine, PickerField } from '@app/components/formRow';
import { Image } from '@app/components/kit/Image';
import { MainButton } from '@app/components/widgets/MainButton';
import { globals } from '@app/services/globals';
import { ask } from '@app/services/request/ask';
import { color } from '@app/services/theme';
import { words } from '@app/services/tools/words';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { type ScheduleShareEntry, transformUser } from '../../schedules';
import { hasPower, joined, powerOptions, sharePowers, withPowers } from './shares';

interface ShareScheduleParams {
  /** Picked before the page was opened. */
  users?: ScheduleShareEntry[];
}

interface State {
  /**
   * An entry may lack a right of its own. It is then shown and sent with `defaultAuthority`, and
   * follows it when that changes.
   */
  users: readonly ScheduleShareEntry[];
  defaultAuthority: string;
}

/**
 * The height of the card is computed from this number and the row styles use it too, so both must
 * change together.
 */
const ROW = 56;

/** Who may see the user's calendar, and how much of it. */
export class ShareSchedulePage extends BasePage<'scheduleManage', ShareScheduleParams, State> {
  /**
   * Rights are held as strings here, because the values of `powerOptions` are object keys. '1' is
   * 允许查看详情 among the built-in names.
   */
  state: State = { users: this.props.users ?? [], defaultAuthority: '1' };
  /**
   * True once a list of earlier grants has been merged, even an empty one. While it is false,
   * `send` must not update the server.
   */
  private hasGrants = false;
  /** Taken off the list before the earlier grants came, which must not bring them back. */
  private removed = new Set<string>();

  componentDidMount() {
    this.fetch<ScheduleShareEntry[]>({
      url: this.apis.getShareUsers,
      take: this.takeGrants,
      // Silent, because `send` asks again as long as `hasGrants` is false.
      failed: () => {},
    });
    this.fetch<Array<{ key: string | number; value: string }>>({
      url: this.apis.getEnums,
      by: 'post',
      // An empty answer keeps the names in use. Otherwise pairs such as key 2 with its label
      // become a record, and since `globals` is not part of the state, the page has to be redrawn
      // by hand.
      take: (powers) => {
        if (!powers?.length) return;
        globals.sharePowers = Object.fromEntries(powers.map(({ key, value }) => [key, value]));
        this.forceUpdate();
      },
      // The names given earlier, or else the built-in ones, remain.
      failed: () => {},
    });
  }

  /**
   * An undefined answer counts as an empty list; anything else that is not an array leaves
   * `hasGrants` false. Only the first list is taken, so a second call returns undefined. The
   * merged list is returned because `this.state` may not hold it yet right after `setState`.
   */
  private takeGrants = (grants: ScheduleShareEntry[] = []) => {
    if (!Array.isArray(grants) || this.hasGrants) return;
    this.hasGrants = true;
    const wanted = grants.filter(({ sharedUserCode }) => !this.removed.has(sharedUserCode));
    // People already on the list come first and keep their entry. Somebody picked without a right
    // therefore gets the default one, even if an earlier grant says 2.
    const users = joined(this.state.users, wanted);
    this.setState({ users });
    return users;
  };

  /**
   * Somebody picked who is already on the list is not added twice and keeps the right chosen
   * before.
   */
  private add = () =>
    this.utils.selectUsers({ multipleSelection: true, organizationSelection: false }, (persons) =>
      this.setState(({ users }) => ({ users: joined(users, persons.map(transformUser)) })),
    );

  private remove = async ({ sharedUserCode, sharedUserName }: ScheduleShareEntry) => {
    if (await this.confirmed(words`确定将${sharedUserName}移出列表吗`)) {
      // Noted as well as filtered out, since the earlier grants may still be on their way.
      this.removed.add(sharedUserCode);
      this.setState(({ users }) => ({
        users: users.filter((user) => user.sharedUserCode !== sharedUserCode),
      }));
    }
  };

  /**
   * From here on the entry has a right of its own and no longer follows the default.
   */
  private setPower = (code: string, powerType: string) =>
    this.setState(({ users }) => ({
      users: users.map((user) => (user.sharedUserCode === code ? { ...user, powerType } : user)),
    }));

  private send = () =>
    void this.busily(
      async () => {
        // The server puts the list in place of all grants: one that lacks the earlier ones would end them.
        const late = this.hasGrants
          ? undefined
          : this.takeGrants(await ask({ url: this.apis.getShareUsers }));
        // The second request brought no list either, so nothing is sent and the page stays open.
        if (!this.hasGrants) return this.toast(failed);
        const { users, defaultAuthority } = this.state;
        // `late` is set only if the grants were merged just now. If the first request answered
        // during the wait, `takeGrants` returned undefined and the state already has them.
        await this.update(withPowers(late ?? users, defaultAuthority));
      },
      { failed: () => this.toast(failed) },
    );

  /**
   * An answer with a `state` is the server's decision: its message is shown and the page closes as
   * after a success. Any other failure is thrown on to `send`, which shows its own text and leaves
   * the list on the screen.
   */
  private async update(body: ScheduleShareEntry[]) {
    try {
      await ask({ url: this.apis.updateShare, by: 'post', body, mayLackState: true });
    } catch (refusal) {
      const { body: answer, message } = refusal as { body?: { state?: unknown }; message: string };
      // Whoever was chosen would be gone with the page, though the server has none of them.
      if (answer?.state === undefined) throw refusal;
      this.toast(message);
    }
    this.router.jumpPop();
  }

  private renderUser = (user: ScheduleShareEntry, at: number) => {
    // A right of 0 counts as one, since `hasPower` looks only for undefined and null. The
    // conversion makes a number match the string values of the picker.
    const power = String(hasPower(user) ? user.powerType : this.state.defaultAuthority);
    return (
      <View key={user.sharedUserCode}>
        {at > 0 && <DividerLine />}
        <View style={styles.user}>
          <View style={{ flex: 1 }}>
            <PickerField
              data={powerOptions()}
              cols={1}
              fontSize={20}
              title={user.sharedUserName}
              value={[power]}
              onOk={([chosen]) => this.setPower(user.sharedUserCode, String(chosen))}
            >
              <View style={styles.who}>
                <Text numberOfLines={1} style={styles.name}>
                  {user.sharedUserName}
                </Text>
                <Text style={styles.note}>{sharePowers()[power]}</Text>
              </View>
            </PickerField>
          </View>
          <TouchableOpacity
            role="button"
            aria-label={words`移出${user.sharedUserName}`}
            style={styles.more}
            onPress={() => this.remove(user)}
          >
            <Image source={this.Images.share_more.source} style={styles.moreIcon} />
          </TouchableOpacity>
        </View>
      </View>
    );
  };

  render() {
    const { users, defaultAuthority } = this.state;
    // The 8 is the list's padding of 4 above and below. Three people give 8 + 3 × 56 = 176; in a
    // window of 800 the limit of 500 is reached with nine, and the list scrolls.
    const height = Math.min(this.windowHeight - 300, 8 + ROW * users.length);
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: this.props.users ? '共享我的日程' : '共享人管理' })}
        <PickerField
          data={powerOptions()}
          cols={1}
          fontSize={20}
          title="默认查看权限"
          value={[defaultAuthority]}
          onOk={([chosen]) => this.setState({ defaultAuthority: String(chosen) })}
        >
          <View style={styles.row}>
            <Text style={styles.label}>默认查看权限</Text>
            <Text style={styles.rowText}>{sharePowers()[defaultAuthority]}</Text>
            <Image source={this.Images.ic_arrow.arr_right_line} style={styles.arrow} />
          </View>
        </PickerField>
        <TouchableOpacity role="button" style={[styles.row, styles.add]} onPress={this.add}>
          <Text style={styles.buttonText}>添加共享人</Text>
        </TouchableOpacity>
        <Text style={styles.count}>{`已选共享人：${users.length}`}</Text>
        <View style={[styles.card, { height }]}>
          <ScrollView contentContainerStyle={styles.list}>{users.map(this.renderUser)}</ScrollView>
        </View>
        <MainButton title="提交" onPress={this.send} style={styles.send} />
        {this.renderLoading()}
      </View>
    );
  }
}

/**
 * Declared below the class, which works because the methods read it only when they run, after the
 * module has been evaluated.
 */
const failed = '更新分享状态失败';

const styles = StyleSheet.create({
  row: {
    minHeight: 48,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: color.container,
  },
  label: { flex: 1, fontSize: 15, color: color.textPrimary },
  arrow: { width: 16, height: 16, marginLeft: 4, resizeMode: 'contain' },
  add: { marginTop: 10, justifyContent: 'center' },
  count: { paddingHorizontal: 16, paddingVertical: 10, fontSize: 13, color: color.textSecondary },
  list: { paddingVertical: 4 },
  user: { minHeight: ROW, flexDirection: 'row', alignItems: 'center' },
  who: { minHeight: ROW, paddingLeft: 16, justifyContent: 'center', gap: 4 },
  name: { fontSize: 15, fontWeight: 'bold', color: color.textPrimary },
  more: { width: 56, height: ROW, alignItems: 'center', justifyContent: 'center' },
  moreIcon: { width: 24, height: 24 },
  send: { position: 'absolute', left: 32, right: 32, bottom: 24, minHeight: 48 },
  note: { fontSize: 12, color: color.textSecondary },
  rowText: { fontSize: 14, color: color.textSecondary },
  buttonText: { fontSize: 15, color: color.primary },
  card: { backgroundColor: color.container },
});
