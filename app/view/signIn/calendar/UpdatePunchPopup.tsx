/*
 * Offers to replace this morning's punch by one at the present place and time. The place is looked
 * up on mounting and again at each opening, then the server is asked whether it lies in range.
 * Outside the range the form for a reason appears, and its entries are kept as a draft. Confirming
 * sends nothing itself: it hands the finished body to `onConfirm`, and the owner submits it.
 */
import { BaseComponent } from '@app/components/base';
import { type Kept, KeptEntries } from '@app/components/form/KeptEntries';
import { Image } from '@app/components/kit/Image';
import { PopupPage } from '@app/components/kit/PopupPage';
import { SignInApi } from '@app/services/api/SignInApi';
import { PermissionsManager } from '@app/services/native/PermissionsManager';
import { draftOf } from '@app/services/storage/draft';
import { sign } from '@app/services/strings/sign';
import { appStyles, color } from '@app/services/theme';
import { createRef } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { askToLocate, coordinate, findPlace, type LocatedAddress } from '../place';
import { longTime } from '../punch/clock';
import { punchRequest } from '../quickPunch';
import { type PunchReason, ReasonForm } from '../ReasonForm';

interface State extends PunchReason {
  /**
   * Absent until a place with an address was found; confirming is refused until then.
   */
  place?: LocatedAddress;
  /**
   * The moment of the last lookup, shown to the user; it does not run on like a clock.
   */
  time: Date;
  /**
   * False until the server has said otherwise, so the form for a reason is hidden at first.
   */
  isOutside: boolean;
}

/** Replaces the punch of this morning by one here and now. */
export class UpdatePunchPopup extends BaseComponent<
  { onConfirm: (body: Record<string, unknown>) => void },
  State
> {
  state: State = { time: new Date(), isOutside: false, reason: '公出', text: '' };
  private popup = createRef<PopupPage>();
  private draft = draftOf<Kept<PunchReason>>('updatedPunch');

  componentDidMount() {
    // Looking up early means that a place may already be known when the popup opens.
    void this.locate();
  }

  /**
   * The popup shows at once, with the place of the last lookup or a waiting text, while the new
   * lookup runs.
   */
  open() {
    this.popup.current?.show();
    void this.locate(true);
  }

  close() {
    this.popup.current?.dismiss();
  }

  private async locate(isTapped = false) {
    // Read before anything is asked, since the status decides whether asking is allowed at all.
    const known = await PermissionsManager.getPermissionStatus('location');
    // Who has refused is not asked again for only looking at the calendar.
    const mayAsk = isTapped || known === 'undetermined';
    // The order matters: with permission given, or where asking is not allowed, the user sees no
    // question.
    const isAllowed = known === 'authorized' || (mayAsk && (await askToLocate(this.toast)));
    if (!isAllowed) return this.toast('请开启定位权限', 3);
    // A failed lookup counts as no place found, so the earlier place stays.
    const found = await findPlace().catch(() => undefined);
    // The component may have gone during the waits above.
    if (this.life.isOver) return;
    // Set even when no address is found, so the time shown is that of this try.
    this.setState({ time: new Date() });
    if (!found?.address) return;
    // Fields of `onMap` replace those of the same name, so its coordinates, where it has them, are
    // the ones sent and kept.
    const place = { ...found, ...found.onMap };
    this.setState({ place });
    const { latitude, longitude, address: Address } = place;
    this.fetch<number | { isInRange?: boolean }>({
      url: SignInApi.isInRange,
      kind: 'place',
      by: 'post',
      body: {
        Address,
        Lat: coordinate(latitude),
        Lng: coordinate(longitude),
        IsUnusual: this.state.isOutside,
      },
      // Two forms of the answer are known.
      take: (reply) => {
        // Only a clear no counts as outside: 0, or an object whose `isInRange` is false. The
        // number 1, an object without the field and an empty answer all count as inside.
        const isInside = typeof reply === 'object' ? reply?.isInRange !== false : reply !== 0;
        this.setState({ isOutside: !isInside });
      },
      failed: () => this.toast('数据请求失败'),
    });
  }

  private confirm = async () => {
    // Read before the wait, so the body holds what was on the screen at the tap, even if a lookup
    // ends meanwhile.
    const { place, isOutside, reason, text } = this.state;
    if ((await PermissionsManager.getPermissionStatus('location')) !== 'authorized') {
      this.toast('请开启定位权限', 3);
    }
    // The popup stays open, so the user can confirm again once the place is there.
    if (!place) return this.toast('正在获取打卡位置', 3);
    this.popup.current?.dismiss();
    // The spread comes first, so the three fields after it win over any of the same name in the
    // punch request.
    this.props.onConfirm({
      ...punchRequest(place, false),
      IsUnusual: isOutside,
      UnusualType: reason,
      UnusualDesc: text,
    });
  };

  private renderLine(icon: 'ic_clock' | 'ic_location', text: string) {
    return (
      <View style={styles.line}>
        <Image source={this.Images[icon].source} style={styles.icon} />
        <Text style={styles.text}>{text}</Text>
      </View>
    );
  }

  render() {
    // The answer on the range changes title and form together. The kept entries are mounted only
    // with the form, so a draft comes back only when a reason is wanted.
    const { place, time, isOutside, reason, text } = this.state;
    const title = isOutside
      ? '当前地址不在打卡范围内\n若打卡, 将更新为以下信息：'
      : '打卡记录将更新为以下信息:';
    return (
      <PopupPage ref={this.popup} width={this.windowWidth - 70}>
        <View style={styles.panel}>
          <Text role="heading" style={styles.title}>
            {title}
          </Text>
          {this.renderLine('ic_clock', longTime(time))}
          {this.renderLine('ic_location', place?.address ?? sign.gettingLocation)}
          {isOutside && (
            <>
              <Text style={styles.label}>异常原因</Text>
              <ReasonForm reason={reason} text={text} onChange={(entered) => this.setState(entered)} />
              <KeptEntries
                draft={this.draft}
                first={{ reason: '公出' as State['reason'], text: '' }}
                entries={{ reason, text }}
                onRestore={(kept) => this.setState(kept)}
                isSending={() => false}
              />
            </>
          )}
        </View>
        <View style={styles.buttons}>
          <TouchableOpacity role="button" style={styles.button} onPress={() => this.popup.current?.dismiss()}>
            <Text style={styles.buttonText}>取消</Text>
          </TouchableOpacity>
          <TouchableOpacity role="button" style={styles.button} onPress={this.confirm}>
            <Text style={styles.link}>{sign.sure}</Text>
          </TouchableOpacity>
        </View>
      </PopupPage>
    );
  }
}

const styles = StyleSheet.create({
  panel: { padding: 20 },
  title: { marginBottom: 12, fontSize: 15, lineHeight: 22, textAlign: 'center', color: color.textPrimary },
  line: { minHeight: 32, flexDirection: 'row', alignItems: 'center', gap: 8 },
  icon: { width: 16, height: 16, resizeMode: 'contain' },
  text: { flex: 1, fontSize: 14, lineHeight: 20, color: color.textPrimary },
  label: { fontSize: 13, lineHeight: 32, color: color.textLevel },
  buttons: { flexDirection: 'row', borderTopWidth: appStyles.cssSize.minSize, borderTopColor: color.divider },
  button: { flex: 1, height: 48, alignItems: 'center', justifyContent: 'center' },
  buttonText: { fontSize: 16, color: color.textLevel },
  link: { fontSize: 16, color: color.primary },
});
