import { BasePage } from '@app/components/base';
import { ChannelRow } from '@app/components/widgets/ChannelRow';
import { MainApi } from '@app/services/api/MainApi';
import { View } from 'react-native';

interface DispatchRow {
  webId: string;
  listId: string;
  id: string;
  title?: string;
  source?: string;
  created?: string;
}

const keyOf = ({ webId, listId, id }: DispatchRow) => `${webId}${listId}${id}`;

/** The latest dispatches of the group. */
export class DispatchListPage extends BasePage<'newsCenter', {}, { read: string[] }> {
  state = { read: [] as string[] };

  private dispatches = this.pagedRows<DispatchRow>({
    url: () => MainApi.lastNotifications,
    body: ({ last }) => (last ? { date: last.created } : {}),
    isLast: (_, page) => !page.length,
    keyOf,
    failsWith: this.RefreshState.Error,
    loading: true,
  });

  componentDidMount() {
    this.dispatches.reload();
  }

  private open = (dispatch: DispatchRow) => {
    this.setState(({ read }) => ({ read: [...read, keyOf(dispatch)] }));
    const { webId, listId, id } = dispatch;
    const detailData = { webId, listId, id, type: 'Important' };
    this.router.jumpToPage('importDispatchDetails', { title: '发文', detailData });
  };

  private renderDispatch = ({ item }: { item: DispatchRow }) => {
    const { title, source, created } = item;
    const isRead = this.state.read.includes(keyOf(item));
    return (
      <ChannelRow
        item={item}
        title={title}
        source={source}
        time={created}
        isRead={isRead}
        onPress={this.open}
      />
    );
  };

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '发文' })}
        {this.renderFlatList<DispatchRow>({
          ...this.dispatches.list,
          renderItem: this.renderDispatch,
          usualRowHeight: 92,
          onEndReachedThreshold: 2,
        })}
        {this.renderLoading()}
      </View>
    );
  }
}
