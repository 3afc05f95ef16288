import { BasePage } from '@app/components/base';
import { Overlay } from '@app/components/kit/overlay';
import { MainButton } from '@app/components/widgets/MainButton';
import { globals } from '@app/services/globals';
import { color } from '@app/services/theme';
import { dateText } from '@app/services/tools/days';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import type { SportBadge } from '../records';
import { BadgeGrid } from './BadgeGrid';
import { BadgePopup } from './BadgePopup';
import { BadgeWall } from './BadgeWall';

interface MyBadgeState {
  /** The badge that is shown large. */
  selectBadaga?: SportBadge;
  isWallOpen: boolean;
}

/** Badges that were won, and those that are still to win. */
export class MyBadgePage extends BasePage<'mySport', {}, MyBadgeState> {
  state: MyBadgeState = { isWallOpen: false };
  private badges = this.loaded<SportBadge[]>({
    url: () => this.apis.myBadage,
    read: (badges) => badges ?? [],
  });

  componentDidMount() {
    this.badges.load();
  }

  private get earned() {
    return this.badges.data?.filter(({ isReceive }) => isReceive) ?? [];
  }

  private openWall = () => {
    if (!this.earned.length) return this.toast('暂未获得徽章');
    this.setState({ isWallOpen: true });
  };

  private closeWall = () => this.setState({ isWallOpen: false });

  private renderBadges = (badges: readonly SportBadge[]) => {
    const { earned } = this;
    return (
      <>
        <ScrollView style={{ flex: 1 }} contentContainerStyle={styles.content}>
          {!!earned.length && (
            <>
              <Text style={styles.title}>已获得徽章</Text>
              <BadgeGrid
                badges={earned}
                columns={4}
                onPress={(selectBadaga) => this.setState({ selectBadaga })}
              />
            </>
          )}
          <Text style={styles.title}>未获得徽章</Text>
          <BadgeGrid badges={badges.filter((badge) => !earned.includes(badge))} columns={4} />
        </ScrollView>
        <MainButton title="晒晒我的徽章墙" style={styles.button} onPress={this.openWall} />
      </>
    );
  };

  render() {
    const { selectBadaga, isWallOpen } = this.state;
    const won = selectBadaga && {
      name: selectBadaga.name,
      picture: selectBadaga.imgReceieved,
      note: `${dateText(selectBadaga.dateReceieve, 'YYYY年MM月DD日')}\u00A0\u00A0获得此徽章`,
    };
    return (
      <View style={[this.styles.containerView, styles.page]}>
        {this.renderNavBar({ title: '我的徽章' })}
        {this.badges.render(this.renderBadges)}
        <BadgePopup badge={won} onClose={() => this.setState({ selectBadaga: undefined })} />
        <Overlay
          open={isWallOpen}
          animation="none"
          fill
          backdropColor="rgba(0,0,0,0.5)"
          onBack={this.closeWall}
        >
          <View style={{ flex: 1, paddingTop: globals.navHeight }}>
            <BadgeWall
              badges={this.earned}
              placeholderText="此刻,分享你的荣耀..."
              onShared={this.closeWall}
              onCancel={this.closeWall}
            />
          </View>
        </Overlay>
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { backgroundColor: color.container },
  // The last row is clear of the button.
  content: { paddingBottom: 76 },
  title: {
    paddingHorizontal: 16,
    paddingTop: 18,
    paddingBottom: 8,
    fontSize: 16,
    lineHeight: 24,
    fontWeight: '600',
    color: color.textPrimary,
  },
  button: {
    position: 'absolute',
    left: 16,
    right: 16,
    bottom: 16,
    borderRadius: 22,
    borderColor: '#FF8A1F',
    backgroundColor: '#FF8A1F',
  },
});
