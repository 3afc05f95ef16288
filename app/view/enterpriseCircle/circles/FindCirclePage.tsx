import { BasePage } from '@app/components/base';
import { SearchField } from '@app/components/kit/SearchField';
import { host } from '@app/services/native/host';
import { color } from '@app/services/theme';
import { StyleSheet, View } from 'react-native';
import type { CircleInfo } from '../records';
import { circlePage } from '../widgets/circlePage';
import { CircleListRow } from './CircleListRow';
import { circlePages } from './circlePages';
import { JoinControl } from './JoinControl';
import { isIn, type JoinReply, joinCircle } from './joinCircle';

/** Circles that anybody may find, and join. */
export class FindCirclePage extends BasePage<
  'enterpriseCircle',
  { refreshCallback?: () => void },
  { key: string }
> {
  state = { key: '' };
  private circles = this.pagedRows(
    circlePages({
      url: () => this.apis.findCircles,
      wanted: () => (this.state.key ? { key: this.state.key } : {}),
    }),
  );

  componentDidMount() {
    this.circles.reload();
  }

  private search = () => {
    host.Keyboard.dismiss();
    this.circles.reload();
  };

  private changed = () => {
    this.circles.reload();
    this.props.refreshCallback?.();
  };

  private join = (circle: CircleInfo) =>
    this.submit<JoinReply>({
      ...joinCircle(circle.id),
      accepted: () => this.props.refreshCallback?.(),
      done: (reply) => {
        const joined = (each: CircleInfo) =>
          each.id === circle.id ? { ...each, currentUserIsJoin: true } : each;
        if (isIn(reply)) this.circles.change((rows) => rows.map(joined));
        else this.circles.reload();
        if (reply?.message && reply.message !== 'success.') this.toast(reply.message);
      },
    });

  private open = ({ id }: CircleInfo) =>
    this.router.jumpToPage('circleDetails', { circle_id: id, refreshCallback: this.changed });

  private renderCircle = ({ item }: { item: CircleInfo }) => (
    <CircleListRow
      item={item}
      control={<JoinControl circle={item} join={() => this.join(item)} />}
      onPress={() => this.open(item)}
    />
  );

  render() {
    return (
      <View style={circlePage}>
        {this.renderNavBar({ title: '发现圈子', titleStyle: { fontWeight: 'bold' } })}
        <View style={styles.search}>
          <SearchField
            value={this.state.key}
            placeholder="搜索圈子名称"
            onChangeText={(key) => this.setState({ key }, this.circles.reload)}
            onSubmitEditing={this.search}
          />
        </View>
        {this.renderFlatList<CircleInfo>({
          ...this.circles.list,
          renderItem: this.renderCircle,
          usualRowHeight: 110,
          errorMessage: '暂无圈子',
        })}
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  search: { paddingHorizontal: 15, paddingVertical: 8, backgroundColor: color.container },
});
