import { BasePage } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import { web } from '@app/components/kit/web';
import { globals } from '@app/services/globals';
import { color } from '@app/services/theme';
import { today } from '@app/services/tools/days';
import { createRef } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { OwnPhoto } from '../OwnPhoto';
import type { SportInfo } from '../records';
import { PictureButtons } from './PictureButtons';
import { postOf } from './picture';

interface RankShareParams {
  /** The ranking that it comes from: that of the group shows its place there. */
  fromPageScene: string;
  data: { today: string };
}

/** The user's steps of today as a card, to post in the circle. */
export class RankSharePage extends BasePage<
  'mySport',
  RankShareParams,
  { loading: boolean; sportData?: SportInfo }
> {
  state: { loading: boolean; sportData?: SportInfo } = { loading: true };
  private card = createRef<View>();

  componentDidMount() {
    this.fetch<SportInfo>({
      url: this.apis.sportInfoByDate,
      body: { sportDate: today() },
      loading: true,
      take: (sportData) => this.setState({ loading: false, sportData }),
      failed: (text, { isTold }) => {
        if (isTold) this.toast(text);
        this.setState({ loading: false });
      },
    });
  }

  private share = () =>
    void this.busily(
      async () => {
        const post = await postOf(this.card.current, this.props.fromPageScene);
        this.router.jumpToPage('publishDynamic', post);
      },
      { failed: this.log },
    );

  private renderPlaces() {
    const { rankInCompany, rankInDepartments = [] } = this.state.sportData ?? {};
    const places =
      this.props.fromPageScene === 'rankListCompany'
        ? [{ departName: '全集团排名', rank: rankInCompany }]
        : rankInDepartments;
    return places.map(({ departName, rank }) => (
      <Text key={departName} style={styles.text}>{`${departName ?? ''}\u00A0第${rank ?? ''}名`}</Text>
    ));
  }

  private renderCard() {
    const { sportData } = this.state;
    return (
      <View ref={this.card} style={styles.card}>
        <Image source={this.Images.decrator_ic.source} style={styles.corner} />
        <View style={styles.content}>
          <View style={styles.line}>
            <OwnPhoto />
            <Text numberOfLines={1} style={styles.name}>
              {globals.userInfo?.displayName}
            </Text>
          </View>
          <View style={styles.line}>
            <Text style={styles.text}>{this.props.data?.today}</Text>
            <Image source={this.Images.thumb_black.source} style={styles.thumb} />
            <Text style={styles.text}>{sportData?.thumbs}</Text>
          </View>
          <Text style={styles.walked}>
            行走<Text style={styles.steps}>{sportData?.steps}</Text>步
          </Text>
          {this.renderPlaces()}
        </View>
        <Image source={this.Images.bgBottom_icon.source} style={styles.ground} />
      </View>
    );
  }

  render() {
    return (
      <View style={[this.styles.containerView, styles.page]}>
        {this.renderNavBar({ title: '分享' })}
        {!this.state.loading && (
          <>
            <ScrollView style={{ flex: 1 }} contentContainerStyle={styles.middle}>
              {this.renderCard()}
            </ScrollView>
            <PictureButtons onShare={this.share} onCancel={() => this.router.jumpPop()} />
          </>
        )}
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { backgroundColor: color.container },
  middle: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: 24 },
  card: {
    width: 288,
    borderRadius: 12,
    overflow: 'hidden',
    backgroundColor: color.container,
    ...web({ boxShadow: '0 4px 20px rgba(0, 0, 0, 0.14)' }),
  },
  corner: { position: 'absolute', top: 0, right: 0, width: 96, height: 96 },
  content: { gap: 10, padding: 20 },
  line: { flexDirection: 'row', alignItems: 'center' },
  name: {
    flex: 1,
    marginLeft: 12,
    marginRight: 60,
    fontSize: 16,
    fontWeight: '600',
    color: color.textPrimary,
  },
  text: { fontSize: 14, lineHeight: 20, color: color.textPrimary },
  thumb: { width: 18, height: 18, marginLeft: 16, marginRight: 4 },
  walked: { fontSize: 15, lineHeight: 44, color: color.orange },
  steps: { fontSize: 34, fontWeight: 'bold' },
  ground: { width: 288, height: 180 },
});
