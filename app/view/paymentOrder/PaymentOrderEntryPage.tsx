/*
 * Offers the ways of scanning a payment form that the user's rights allow. The table of scans
 * holds the texts, colours and required right of each; the page filters it by its own props and
 * draws a card for each scan that is left. Pressing a card opens the scanner page with the kind of
 * the scan, which tells that page what the code is for.
 */
import { BasePage, tracked } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import { LinearGradient } from '@app/components/kit/LinearGradient';
import { web } from '@app/components/kit/web';
import { trackEventNames } from '@app/services/strings/trackEventNames';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';

interface EntryParams {
  /** The user may review payments, or confirm them. */
  finance?: boolean;
  infoMakeUp?: boolean;
}

const singlePaymentsOnly = '该功能暂不支持操作合同分笔支付，如需分笔支付请到PC端操作';

/**
 * `as const` keeps the literal types. Through them `right` can index the page's props, and `icon`
 * and `colors` can index the images and the theme, so a misspelt name does not compile.
 */
const scans = [
  {
    kind: 1,
    right: 'finance',
    text: '财务审核扫码办理',
    note: singlePaymentsOnly,
    icon: 'payOrder',
    colors: ['paymentOrderBg', 'paymentOrderBg1'],
    title: '财务审核',
  },
  {
    kind: 2,
    right: 'finance',
    text: '财务审核扫码同意并发送',
    note: singlePaymentsOnly,
    icon: 'payOrder',
    colors: ['paymentOrderBg2', 'paymentOrderBg3'],
    title: '财务审核',
  },
  {
    kind: 3,
    right: 'infoMakeUp',
    text: '支付确认扫码办理',
    note: undefined,
    icon: 'payOrder2',
    colors: ['paymentOrderBg4', 'paymentOrderBg5'],
    title: '支付确认',
  },
] as const;
type Scan = (typeof scans)[number];

/** What the user may do with the code on a payment form. */
class EntryPage extends BasePage<'paymentOrder', EntryParams> {
  /**
   * Worked out once, when the page is constructed; rights that change later have no effect on an
   * open page. With `finance` alone the first two scans remain, with neither right the list is
   * empty and only the navigation bar is drawn.
   */
  private offered = scans.filter(({ right }) => this.props[right]);

  private open({ title, kind }: Scan) {
    // Both finance scans carry the same title, so only `data` tells them apart: 1 or 2.
    this.router.jumpToPage('ScanCodeOCRPage', { scenes: 'paymentOrder', title, data: kind });
  }

  /**
   * An arrow function, because `render` hands it to `map` bare and it needs `this`.
   */
  private renderScan = (scan: Scan) => {
    const { kind, text, note, icon, colors } = scan;
    // The 40 taken off the card are its two side margins of 20. On a window 390 wide the card is
    // 350 and the text 240; the icon with its margin takes 68, which leaves 42 around the centred
    // row.
    return (
      <View key={kind} style={styles.scan}>
        <TouchableOpacity role="button" onPress={() => this.open(scan)}>
          <LinearGradient
            colors={colors.map((name) => color[name])}
            end={{ x: 1, y: 1 }}
            style={[styles.card, { width: this.windowWidth - 40 }]}
          >
            <Text style={[styles.text, { width: this.windowWidth - 150 }]}>{text}</Text>
            <Image source={this.Images[icon].source} style={styles.icon} />
          </LinearGradient>
        </TouchableOpacity>
        {note && <Text style={styles.note}>{note}</Text>}
      </View>
    );
  };

  render() {
    return (
      <View style={styles.page}>
        {this.renderNavBar({ title: '扫描支付单' })}
        {this.offered.map(this.renderScan)}
      </View>
    );
  }
}

export const PaymentOrderEntryPage = tracked(trackEventNames.Track_PaymentOrder, EntryPage);

const styles = StyleSheet.create({
  scan: { marginTop: 25, marginHorizontal: 20 },
  card: { height: 90, borderRadius: 8, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  text: {
    fontSize: 24,
    lineHeight: 28,
    fontWeight: 'bold',
    color: '#fff',
    ...web({ textWrap: 'balance' }),
  },
  icon: { width: 48, height: 48, marginLeft: 20 },
  note: { marginTop: 10, fontSize: 10, lineHeight: 14, color: color.textDeepRed },
  page: { flex: 1, backgroundColor: color.colorBgGray },
});
