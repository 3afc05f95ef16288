import { AppIcon, badgeOf, NAME_SIZE, nameScale } from '@app/components/appGrid';
import { BasePage } from '@app/components/base';
import { afterFrame } from '@app/components/kit/afterFrame';
import { afterInteractions } from '@app/components/kit/afterInteractions';
import type { AppMenuItem, StatusCallback } from '@app/services/appMenus';
import { globals } from '@app/services/globals';
import { color } from '@app/services/theme';
import { _GoToWork, ButtonCom } from '@app/view/launcher';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  StyleSheet,
  Text,
  TouchableOpacity,
  View,
} from 'react-native';
import { cellsOf, layOut, PER_ROW } from './gridLayout';
import { openAllApps } from './launching';

interface ButtonCardProps {
  /** The frequent apps in display order; absent while they are on their way. */
  standingMenu?: AppMenuItem[];
  /** Takes the list that the user has edited on the all-apps page. */
  fun?: (apps: AppMenuItem[]) => void;
  /** Told how a launch goes, for the loading indication. */
  refresh?: StatusCallback;
}

/** Two rows without an app. */
const waiting = [0, 1].map(() => Array.from({ length: PER_ROW }, () => undefined));

/** Only here mails are counted too. */
const badgeOn = ({ appKey }: AppMenuItem) => {
  const user = globals.userInfo;
  if (appKey === 'enterpriseEmailNew') return user?.UnreadCount || 0;
  return badgeOf(appKey) || (appKey === 'learn' && user?.CollegeCount) || 0;
};

/** The user's frequent apps on the work tab, with the way to all apps among them. */
export class ButtonCard extends BasePage<'main', ButtonCardProps, { page: number; isBegun: boolean }> {
  /** The apps of the first page are there: the others follow. */
  state = { page: 0, isBegun: false };

  componentDidMount() {
    afterFrame(() => this.setState({ isBegun: true }));
    this.hear('Refresh_CommonWork', () => this.forceUpdate());
    const later = afterInteractions(() => this.hear('GoToWorkDetial', (item) => ButtonCom(item)));
    this.life.endsWith(later.cancel);
  }

  private open = (item: AppMenuItem) =>
    _GoToWork(item, this.props.refresh, () => openAllApps(this.props.fun));

  private turn = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const page = Math.round(nativeEvent.contentOffset.x / this.windowWidth);
    if (page !== this.state.page) this.setState({ page });
  };

  private renderCell = (item: AppMenuItem | undefined, at: number) => {
    if (!item) return <View key={at} style={styles.slot} />;
    const size = Math.min(40, this.windowWidth / PER_ROW - 2);
    const room = (this.windowWidth - 32) / PER_ROW - 4;
    return (
      <TouchableOpacity key={at} role="button" style={styles.slot} onPress={() => this.open(item)}>
        <AppIcon
          item={item}
          size={size}
          source={item.imageAdd ? this.Images.icon_newAddMorenew.source : undefined}
          badge={badgeOn(item)}
        />
        <Text
          numberOfLines={1}
          maxFontSizeMultiplier={nameScale(room, item.name)}
          style={[styles.name, styles.plain]}
        >
          {item.name}
        </Text>
      </TouchableOpacity>
    );
  };

  private renderRow = (row: Array<AppMenuItem | undefined>, at: number) => (
    <View key={at} style={styles.row}>
      {row.map(this.renderCell)}
    </View>
  );

  private renderDots(pages: number) {
    return (
      <View style={styles.dots}>
        {Array.from({ length: pages }, (_, at) => {
          const isCurrent = at === this.state.page;
          return (
            <View
              key={at}
              style={[
                styles.dot,
                {
                  width: isCurrent ? 8 : 4,
                  backgroundColor: isCurrent ? color.primary : color.colorBgTransparentPrimary2,
                },
              ]}
            />
          );
        })}
      </View>
    );
  }

  render() {
    const { standingMenu } = this.props;
    const pages = standingMenu ? layOut(cellsOf(standingMenu)) : [waiting];
    if (pages.length === 1)
      return <View style={[styles.panel, styles.single]}>{pages[0].map(this.renderRow)}</View>;
    return (
      <View style={[styles.panel, styles.paged]}>
        <ScrollView
          horizontal
          pagingEnabled
          showsHorizontalScrollIndicator={false}
          scrollEventThrottle={50}
          onScroll={this.turn}
          style={styles.scroller}
        >
          {pages.map((rows, at) => (
            <View key={at} style={[styles.page, { width: this.windowWidth - 32 }]}>
              {(at === 0 || this.state.isBegun) && rows.map(this.renderRow)}
            </View>
          ))}
        </ScrollView>
        {this.renderDots(pages.length)}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  panel: { marginHorizontal: 8, borderRadius: 8, overflow: 'hidden', backgroundColor: color.container },
  single: { paddingTop: 8, paddingHorizontal: 8 },
  paged: { paddingBottom: 8 },
  scroller: { height: 152, flexGrow: 0 },
  page: { margin: 8 },
  row: { height: 72, flexDirection: 'row' },
  slot: { flex: 1, minWidth: 0, alignItems: 'center', paddingTop: 6 },
  name: { maxWidth: '100%', marginTop: 5, fontSize: NAME_SIZE, lineHeight: 15 },
  dots: { height: 4, flexDirection: 'row', justifyContent: 'center' },
  dot: { height: 4, borderRadius: 2, marginHorizontal: 2 },
  plain: { color: color.textPrimary },
});
