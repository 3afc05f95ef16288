/*
 * Shows the messages of one module type as cards that can be swiped aside to delete them. The rows
 * live in a paged list object, which asks for each further page by the time of the last row it
 * holds. Read events change rows in place, while a deletion or an action on a card restarts the
 * list. Errors go to a toast or into the page, depending on whether there are rows to keep.
 */
import { BasePage } from '@app/components/base';
import { pictureFile } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { SwipeRow } from '@app/components/kit/SwipeRow';
import type { PagedRows } from '@app/components/lists';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { MessageCard } from '../card/MessageCard';
import { openMessageSettings } from '../openMessageSettings';
import { type MessageRecord, withRead } from '../records';

interface ClassificationParams {
  /** Module type whose messages are shown. */
  mt?: string;
  title?: string;
}

interface State {
  /** Why the first page did not come. */
  problem?: string;
}

/** All messages of one module type, to open, answer or delete. */
export class ClassificationMessage extends BasePage<'message', ClassificationParams, State> {
  state: State = {};
  /**
   * A page ends the list when all its codes are already among the rows. An empty page meets this
   * too, but a page with rows cannot while last is unset.
   */
  private messages: PagedRows<MessageRecord> = this.pagedRows<MessageRecord>({
    url: () => this.apis.getMessageByModelType,
    loading: true,
    pageSize: 10,
    // The first request carries only mt and size; later ones add the creation time of the last row
    // as the point to go on from.
    body: ({ pageSize, last }) => ({
      mt: this.props.mt,
      size: pageSize,
      ...(last && { createTime: last.createTimeStr }),
    }),
    // An empty code becomes undefined, so that rows without a code do not all share one key.
    keyOf: ({ code }) => code || undefined,
    // Pages have no number, and the last one may come again for ever.
    isLast: (_, page, { last }) =>
      page.every(({ code }) => last && this.messages.rows.some((row) => row.code === code)),
    // With rows on screen a toast is enough. Without them the error takes the list's place, with
    // the server's words only if isTold is set.
    failed: ({ message, isTold }) => {
      if (this.messages.rows.length) this.toast(message);
      else this.setState({ problem: isTold ? message : undefined });
    },
  });

  componentDidMount() {
    // Listening starts before the first load, so no read event is missed in between.
    this.hear('messageRead', (code) => this.messages.change((rows) => withRead(rows, code)));
    this.messages.reload();
  }

  /**
   * The row is not taken out here by hand: the request is tied to the list through removing, and a
   * refusal leaves the row in place.
   */
  private remove(message: MessageRecord) {
    void this.submit({
      by: 'get',
      url: this.apis.deleteMessageByCode,
      body: { messageCode: message.code },
      via: this.messages.removing(message),
      accepted: () => this.toast('删除成功'),
      done: this.messages.restart,
      // Only an answer with a body counts as a refusal to report; without one this callback stays
      // silent.
      failed: (_, { body }) => body && this.toast('删除失败'),
    });
  }

  /**
   * Both are fields, so the cards get the same functions on every render. They do nothing while
   * there is no loading indicator.
   */
  private showLoading = () => this.loading?.show();
  private hideLoading = () => this.loading?.hide();

  private renderMessage = ({ item }: { item: MessageRecord }) => (
    <SwipeRow
      rightOpenValue={-70}
      style={styles.row}
      hidden={
        <TouchableOpacity role="button" style={styles.remove} onPress={() => this.remove(item)}>
          <Image source={this.Images.delete_oval.source} style={styles.trash} />
          <Text style={styles.lightText}>删除</Text>
        </TouchableOpacity>
      }
    >
      <MessageCard
        message={item}
        moduleType={this.props.mt}
        showloading={this.showLoading}
        hideloading={this.hideLoading}
        refreshList={this.messages.restart}
      />
    </SwipeRow>
  );

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: this.props.title,
          rightButton: this.renderRightButton({
            images: [
              {
                source: pictureFile('message/setting_ic.png'),
                onPress: openMessageSettings,
                style: { width: 44, height: 44 },
                imageStyle: { width: 32, height: 32 },
              },
            ],
          }),
        })}
        {this.renderFlatList<MessageRecord>({
          ...this.messages.list,
          renderItem: this.renderMessage,
          errorText: this.state.problem,
          hideRefresh: true,
        })}
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  row: { marginTop: 12, marginHorizontal: 12, borderRadius: 8 },
  remove: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    backgroundColor: color.addressBookText1,
  },
  trash: { width: 22, height: 22, resizeMode: 'contain' },
  lightText: { fontSize: 13, color: color.textPureWhite },
});
