import { BasePage } from '@app/components/base';
import { pictureFile } from '@app/components/images';
import { FlatList } from '@app/components/kit/FlatList';
import { Image } from '@app/components/kit/Image';
import { SwipeRow } from '@app/components/kit/SwipeRow';
import { EmptyDataView, NetworkErrorView } from '@app/components/lists';
import { businessReply } from '@app/services/request/businessReply';
import { appStyles } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { MessageCard } from '../card/MessageCard';
import { openMessageSettings } from '../openMessageSettings';
import { type MessageRecord, withPage } from '../records';

interface ClassificationParams {
  /** Module type whose messages are shown. */
  mt?: string;
  title?: string;
}

interface State {
  dataMessage: MessageRecord[];
  /** Nothing has arrived yet. */
  loading: boolean;
  /** Why, if the first page could not be loaded. */
  failure?: string;
  /** Load to which the rows belong: a list that was loaded anew is shown from its top. */
  shown: number;
}

const pageSize = 10;

/** All messages of one module type, to open, answer or delete. */
export class ClassificationMessage extends BasePage<'message', ClassificationParams, State> {
  state: State = { dataMessage: [], loading: true, shown: 0 };
  private unmounted = false;
  /** A page is on its way. */
  private isAsking = false;
  /** The last page brought nothing new. */
  private isComplete = false;
  /** Counts the loads from the first page; replies of an earlier one come too late. */
  private round = 0;

  componentDidMount() {
    this.loadPage();
  }

  componentWillUnmount() {
    this.unmounted = true;
  }

  /** Rows that the next page follows. */
  private get held() {
    return this.state.shown === this.round ? this.state.dataMessage : [];
  }

  private loadPage = () => {
    if (this.isAsking || this.isComplete) return;
    const { round } = this;
    const createTime = this.held.at(-1)?.createTimeStr;
    const always = () => {
      this.isAsking = false;
      this.loading?.hide();
    };
    const current =
      <T extends unknown[]>(handler: (...answer: T) => void) =>
      (...answer: T) => {
        if (!this.unmounted && round === this.round) handler(...answer);
      };
    const failed = (text = this.strings.dataRequestFailed) => {
      if (this.state.loading) this.setState({ failure: text });
      else this.toast(text);
    };
    this.isAsking = true;
    this.loading?.show();
    this.request.sendGet({
      url: this.apis.getMessageByModelType,
      body: { mt: this.props.mt, size: pageSize, ...(createTime && { createTime }) },
      success: current(
        businessReply<MessageRecord[] | null>({
          always,
          accepted: (page) => this.take(page ?? []),
          refused: failed,
        }),
      ),
      error: current(() => {
        always();
        failed();
      }),
    });
  };

  private take(page: MessageRecord[]) {
    const dataMessage = withPage(this.held, page);
    this.isComplete = dataMessage.length === this.held.length;
    this.setState({ dataMessage, loading: false, failure: undefined, shown: this.round });
  }

  private reload = () => {
    if (this.unmounted) return;
    this.round += 1;
    this.isAsking = false;
    this.isComplete = false;
    this.loadPage();
  };

  private remove({ code: messageCode }: MessageRecord) {
    const always = () => this.loading?.hide();
    this.loading?.show();
    this.request.sendGet({
      url: this.apis.deleteMessageByCode,
      body: { messageCode },
      success: businessReply({
        always,
        accepted: () => {
          this.toast('删除成功');
          const isLeft = ({ code }: MessageRecord) => code !== messageCode;
          this.setState(({ dataMessage }) => ({ dataMessage: dataMessage.filter(isLeft) }), this.reload);
        },
        refused: () => this.toast('删除失败'),
      }),
      error: always,
    });
  }

  private showLoading = () => this.loading?.show();
  private hideLoading = () => this.loading?.hide();

  private renderMessage = ({ item }: { item: MessageRecord }) => (
    <SwipeRow
      rightOpenValue={-70}
      style={styles.row}
      hidden={
        <TouchableOpacity
          role="button"
          style={[styles.remove, { backgroundColor: appStyles.color.addressBookText1 }]}
          onPress={() => this.remove(item)}
        >
          <Image source={this.Images.delete_oval.source} style={styles.trash} />
          <Text style={{ fontSize: 13, color: appStyles.color.textPureWhite }}>删除</Text>
        </TouchableOpacity>
      }
    >
      <MessageCard
        message={item}
        moduleType={this.props.mt}
        showloading={this.showLoading}
        hideloading={this.hideLoading}
        refreshList={this.reload}
      />
    </SwipeRow>
  );

  private renderMessages() {
    const { dataMessage, loading, failure, shown } = this.state;
    if (loading) return failure ? <NetworkErrorView errMessage={failure} onRetry={this.loadPage} /> : null;
    if (!dataMessage.length) return <EmptyDataView style={{ flex: 1 }} />;
    return (
      <FlatList
        key={shown}
        data={dataMessage}
        renderItem={this.renderMessage}
        keyExtractor={({ code }, index) => code ?? index}
        contentContainerStyle={{ paddingBottom: 12 }}
        onEndReached={this.loadPage}
        onEndReachedThreshold={0.1}
      />
    );
  }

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
        {this.renderMessages()}
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  row: { marginTop: 12, marginHorizontal: 12, borderRadius: 8 },
  remove: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 4 },
  trash: { width: 22, height: 22, resizeMode: 'contain' },
});
