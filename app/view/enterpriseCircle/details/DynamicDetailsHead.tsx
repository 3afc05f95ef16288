/*
 * Draws the head of the details list: the post itself through the inherited `renderPost`, and
 * below it two tabs with their totals. It holds no tab state; a press is passed to the owner,
 * which hands the new tab back as a prop.
 */
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { PostBody, type PostBodyProps } from '../post/PostBody';
import type { CircleTag } from '../records';

/**
 * The owner compares its state with these two values to choose the rows of the list, so the tabs
 * and the list have to use the same constants.
 */
export const COMMENTS = 1;
export const LIKES = 2;

interface DynamicDetailsHeadProps extends PostBodyProps {
  tab: number;
  tabBarClick: (tab: number) => void;
}

/** The post above its comments and likes, and the tabs for these. */
export class DynamicDetailsHead extends PostBody<DynamicDetailsHeadProps> {
  protected isWhole = true;

  /** Unlike a topic, it opens above the page. */
  protected openCircle = ({ code }: CircleTag) => this.open('circleDetails', { circle_id: code }, false);

  /**
   * A total that is undefined is shown as zero, for example "赞 0".
   */
  private renderTab(tab: number, label: string, count = 0) {
    const isCurrent = tab === this.props.tab;
    return (
      <TouchableOpacity
        role="tab"
        aria-selected={isCurrent}
        style={styles.tab}
        onPress={() => this.props.tabBarClick(tab)}
      >
        <Text style={[styles.label, isCurrent && styles.current]}>{`${label} ${count}`}</Text>
      </TouchableOpacity>
    );
  }

  render() {
    // The totals come from the post and not from the length of the lists, so they can be shown
    // before the comments and likes have been loaded.
    const { commentTotal, likeTotal } = this.props.item;
    return (
      <View style={styles.head}>
        <View style={styles.post}>{this.renderPost()}</View>
        <View role="tablist" style={styles.tabs}>
          {this.renderTab(COMMENTS, '评论', commentTotal)}
          {this.renderTab(LIKES, '赞', likeTotal)}
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  head: { paddingTop: 8 },
  post: {
    marginBottom: 8,
    paddingTop: 14,
    paddingBottom: 14,
    paddingHorizontal: 15,
    backgroundColor: color.container,
  },
  tabs: { flexDirection: 'row', paddingHorizontal: 5, backgroundColor: color.container },
  tab: { minHeight: 44, justifyContent: 'center', paddingHorizontal: 10 },
  label: { fontSize: 15, lineHeight: 20, color: color.textSecondary },
  current: { fontWeight: 'bold', color: color.textPrimary },
});
