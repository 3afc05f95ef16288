import { BasePage } from '@app/components/base';
import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { globals } from '@app/services/globals';
import { appStyles, color } from '@app/services/theme';
import { type ImageSourcePropType, ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { circlePage } from '../widgets/circlePage';

interface Totals {
  LikeTotal: number;
  CommentTotal: number;
}

/** The user's own part of the circle, and how much others have liked and said. */
export class CircleMinePage extends BasePage<'enterpriseCircle', { typeStr?: string }, Totals> {
  state: Totals = { LikeTotal: 0, CommentTotal: 0 };

  componentDidMount() {
    this.hear('requestMinedata', this.refresh);
    this.refresh();
  }

  private refresh = () =>
    this.fetch<{ likeTotal?: number; commentTotal?: number }>({
      url: this.apis.getMyCLTotal,
      loading: true,
      take: (totals) =>
        totals && this.setState({ LikeTotal: totals.likeTotal ?? 0, CommentTotal: totals.commentTotal ?? 0 }),
      failed: () => {},
    });

  private openReceived(pageType: number, title: string) {
    this.router.jumpToPage('commentsAndPraise', { pageType, title, refresh: this.refresh });
  }

  private renderTotal(label: string, total: number, source: ImageSourcePropType, onPress: () => void) {
    return (
      <TouchableOpacity role="button" style={styles.total} onPress={onPress}>
        <Image source={source} style={styles.totalIcon} />
        <Text style={styles.caption}>{label}</Text>
        <Text style={styles.figure}>{total}</Text>
      </TouchableOpacity>
    );
  }

  private renderEntry(label: string, source: ImageSourcePropType, onPress: () => void) {
    return (
      <TouchableOpacity key={label} role="button" style={styles.entry} onPress={onPress}>
        <Image source={source} style={styles.icon} />
        <Text style={styles.label}>{label}</Text>
        <Image
          source={Images.rightB.source}
          style={[styles.arrow, globals.styleModel === 2 && styles.faint]}
        />
      </TouchableOpacity>
    );
  }

  render() {
    const { LikeTotal, CommentTotal } = this.state;
    const { typeStr } = this.props;
    const open =
      (scene: string, params = {}) =>
      () =>
        this.router.jumpToPage(scene, params);
    const received = (pageType: number, title: string) => () => this.openReceived(pageType, title);
    return (
      <View style={circlePage}>
        {this.renderNavBar({ title: '我的', titleStyle: { fontWeight: 'bold' } })}
        <ScrollView>
          <View style={styles.totals}>
            {this.renderTotal('总点赞量', LikeTotal, Images.kvz_circle_wd_dz.source, received(2, '收到的赞'))}
            <View style={styles.upright} />
            {this.renderTotal(
              '总评论量',
              CommentTotal,
              Images.kvz_circle_wd_pl.source,
              received(1, '收到的评论'),
            )}
          </View>
          {this.renderEntry('我的发布', Images.kvz_circle_wd_fb.source, open('minePublish', { typeStr }))}
          {this.renderEntry('我的话题', Images.kvz_circle_wd_ht.source, open('mineTopic', { typeStr }))}
          {this.renderEntry('我的圈子', Images.kvz_circle_wd_qz.source, open('mineCircle'))}
          {this.renderEntry('我的消息', Images.kvz_circle_wd_xx.source, open('mineMessage'))}
          {this.renderEntry('评论和赞', Images.kvz_circle_pingOrzan.source, received(0, '评论和赞'))}
        </ScrollView>
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  totals: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 160,
    marginBottom: 8,
    backgroundColor: color.container,
  },
  total: { flex: 1, height: '100%', alignItems: 'center', justifyContent: 'center' },
  totalIcon: { width: 32, height: 32 },
  caption: { marginTop: 8, fontSize: 13, lineHeight: 18, color: color.textSecondary },
  figure: { marginTop: 4, fontSize: 20, lineHeight: 28, fontWeight: 'bold', color: color.textPrimary },
  upright: { width: appStyles.cssSize.minSize, height: 40, backgroundColor: color.divider },
  entry: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 50,
    paddingHorizontal: 16,
    borderBottomWidth: appStyles.cssSize.minSize,
    borderBottomColor: color.circleItemLine,
    backgroundColor: color.container,
  },
  icon: { width: 24, height: 24 },
  label: { flex: 1, marginLeft: 12, fontSize: 16, lineHeight: 22, color: color.textPrimary },
  arrow: { width: 16, height: 16 },
  faint: { opacity: 0.4 },
});
