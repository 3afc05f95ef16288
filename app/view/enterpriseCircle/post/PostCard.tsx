import { Image } from '@app/components/kit/Image';
import { appStyles, color } from '@app/services/theme';
import { type ImageSourcePropType, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { ADMIN, type CirclePost, OWN, type UserType } from '../records';
import { likePost } from './likePost';
import { PostBody, type PostBodyProps } from './PostBody';

interface PostCardProps extends PostBodyProps {
  /** Who may delete it sees 删除. */
  userType?: UserType;
  deleteClick?: (post: CirclePost) => void;
  /** A page that was opened from here has changed something. */
  refreshList?: () => void;
  /** The user has forwarded it. */
  onForwarded?: () => void;
}

const room = { top: 12, bottom: 12, left: 8, right: 8 };

/** A post in a list. Its functions must stay the same: it is only drawn anew for another post. */
export class PostCard extends PostBody<PostCardProps> {
  shouldComponentUpdate(next: PostCardProps) {
    const { item, userType } = this.props;
    return next.item !== item || next.userType !== userType;
  }

  private refresh = () => this.props.refreshList?.();
  private openOwn = () => this.openPost(this.props.item, this.refresh);
  private forward = () =>
    this.open('forwardingDynamic', { item: this.props.item, refreshCallback: this.props.onForwarded }, false);

  private renderAction(
    label: string,
    count: number,
    source: ImageSourcePropType,
    onPress: () => void,
    isPressed?: boolean,
  ) {
    return (
      <TouchableOpacity
        role="button"
        aria-label={`${label} ${count}`}
        aria-pressed={isPressed}
        hitSlop={room}
        style={styles.action}
        onPress={onPress}
      >
        <Image source={source} style={styles.icon} />
        <Text style={styles.count}>{count}</Text>
      </TouchableOpacity>
    );
  }

  render() {
    const { item, userType, deleteClick } = this.props;
    const { kvz_circle_zhuanfa1, kvz_circle_pinlun, kvz_circle_zanai, kvz_circle_zanai2 } = this.Images;
    const heart = item.myIsLike ? kvz_circle_zanai : kvz_circle_zanai2;
    return (
      <TouchableOpacity style={styles.card} onPress={this.openOwn}>
        {this.renderPost()}
        <View style={[styles.actions, !item.first && styles.line]}>
          {(userType === OWN || userType === ADMIN) && (
            <TouchableOpacity role="button" hitSlop={room} onPress={() => deleteClick?.(item)}>
              <Text style={styles.delete}>删除</Text>
            </TouchableOpacity>
          )}
          <View style={styles.gap} />
          {this.renderAction('转发', item.forwardTotal ?? 0, kvz_circle_zhuanfa1.source, this.forward)}
          {this.renderAction('评论', item.commentTotal ?? 0, kvz_circle_pinlun.source, this.openOwn)}
          {this.renderAction('赞', item.likeTotal ?? 0, heart.source, () => likePost(item), !!item.myIsLike)}
        </View>
      </TouchableOpacity>
    );
  }
}

const styles = StyleSheet.create({
  card: {
    marginBottom: 8,
    paddingTop: 14,
    paddingHorizontal: 15,
    backgroundColor: color.container,
  },
  actions: { flexDirection: 'row', alignItems: 'center', gap: 20, height: 44, marginTop: 12 },
  line: { borderTopWidth: appStyles.cssSize.minSize, borderTopColor: color.circleItemLine },
  gap: { flex: 1 },
  action: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  icon: { width: 20, height: 20 },
  count: { minWidth: 16, fontSize: 13, lineHeight: 18, color: color.textSecondary },
  delete: { fontSize: 13, lineHeight: 18, color: color.textSecondary },
});
