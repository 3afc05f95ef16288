import { BasePage } from '@app/components/base';
import { DividerLine } from '@app/components/formRow';
import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { dayOf, type FeedbackListItem } from './records';

/** All that the user has told customer service, and whether it has answered. */
export class FeedListPage extends BasePage<'setting'> {
  private records = this.pagedRows<FeedbackListItem>({
    url: () => this.apis.feedbackListUrl,
    pageSize: 10,
    keyOf: ({ code }) => code,
  });

  componentDidMount() {
    this.records.reload();
  }

  private renderRecord = ({ item }: { item: FeedbackListItem }) => {
    const { complete, ic_email_feedback, itemleftbutton } = this.Images;
    const { completed, queuing, progressDetail } = this.strings.TabMine;
    return (
      <TouchableOpacity
        role="button"
        style={styles.row}
        onPress={() => this.router.jumpToPage('theProgressOfFeed', { title: progressDetail, data: item })}
      >
        <View style={styles.words}>
          <Text numberOfLines={1} style={styles.text}>
            {item.content}
          </Text>
          <Text style={styles.quiet}>{dayOf(item.dateTime)}</Text>
        </View>
        {item.isReply ? (
          <Image source={complete.source} style={styles.done} />
        ) : (
          <Image source={ic_email_feedback.source} style={styles.waits} />
        )}
        <Text style={styles.quiet}>{item.isReply ? completed : queuing}</Text>
        <Image source={itemleftbutton.source} style={styles.arrow} />
      </TouchableOpacity>
    );
  };

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: this.strings.TabMine.serviceRecord })}
        {this.renderFlatList<FeedbackListItem>({
          ...this.records.list,
          renderItem: this.renderRecord,
          ItemSeparatorComponent: DividerLine,
          usualRowHeight: 66,
        })}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  row: {
    minHeight: 66,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: color.container,
  },
  words: { flex: 1, marginRight: 12, gap: 4 },
  text: { fontSize: 15, lineHeight: 21, color: color.textPrimary },
  quiet: { fontSize: 12, lineHeight: 18, color: color.textSecondary },
  done: { width: 20, height: 20, marginRight: 4 },
  waits: { width: 20, height: 15, marginRight: 4 },
  arrow: { width: 16, height: 16, marginLeft: 4, resizeMode: 'contain' },
});
