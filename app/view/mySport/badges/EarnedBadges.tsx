import { BaseComponent } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import { MySportApi } from '@app/services/api/MySportApi';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { SportBadge } from '../records';

/** Pictures in the row; the number beside them counts all. */
const SHOWN = 5;
const SIZE = 20;
/** How far each lies to the right of the one before. */
const STEP = 9;

/** How many badges the user has won, and the way to them. */
export class EarnedBadges extends BaseComponent<{}, { badage_get?: readonly SportBadge[] }> {
  state: { badage_get?: readonly SportBadge[] } = {};

  componentDidMount() {
    this.fetch<SportBadge[]>({
      url: MySportApi.myBadage,
      take: (badges = []) => this.setState({ badage_get: badges.filter(({ isReceive }) => isReceive) }),
      failed: (text, { isTold }) => isTold && this.toast(text),
    });
  }

  render() {
    const { badage_get } = this.state;
    const shown = badage_get?.slice(0, SHOWN) ?? [];
    return (
      <TouchableOpacity role="button" style={styles.row} onPress={() => this.router.jumpToPage('myBadage')}>
        <Image source={this.Images.badage_icon.source} style={styles.icon} />
        <Text style={styles.title}>{'\u00A0我的徽章'}</Text>
        {badage_get && <Text style={styles.count}>{`已获得${badage_get.length}枚\u00A0`}</Text>}
        <View style={{ width: shown.length && SIZE + STEP * (shown.length - 1), height: SIZE }}>
          {shown.map(({ name, imgReceieved }, at) => (
            <Image key={name} source={{ uri: imgReceieved }} style={[styles.badge, { left: at * STEP }]} />
          ))}
        </View>
        <Image source={this.Images.ic_arrow.arr_right_line} style={styles.arrow} />
      </TouchableOpacity>
    );
  }
}

const styles = StyleSheet.create({
  row: { minHeight: 52, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 16 },
  icon: { width: 22, height: 22 },
  title: { flex: 1, fontSize: 15, lineHeight: 22, fontWeight: '500', color: color.textPrimary },
  count: { fontSize: 13, lineHeight: 20, color: color.textSecondary },
  badge: { position: 'absolute', top: 0, width: SIZE, height: SIZE, resizeMode: 'contain' },
  arrow: { width: 14, height: 14, marginLeft: 4 },
});
