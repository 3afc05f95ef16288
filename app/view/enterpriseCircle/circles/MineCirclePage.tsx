import { BasePage } from '@app/components/base';
import { View } from 'react-native';
import type { CircleInfo } from '../records';
import { AddButton } from '../widgets/AddButton';
import { circlePage } from '../widgets/circlePage';
import { CircleListRow } from './CircleListRow';
import { circlePages } from './circlePages';

/** The circles that the user belongs to. */
export class MineCirclePage extends BasePage<'enterpriseCircle'> {
  private circles = this.pagedRows(circlePages({ url: () => this.apis.getMyCircles }));

  componentDidMount() {
    this.circles.reload();
  }

  private open = (scene: string, params = {}) =>
    this.router.jumpToPage(scene, { ...params, refreshCallback: this.circles.reload });

  private renderCircle = ({ item }: { item: CircleInfo }) => (
    <CircleListRow item={item} onPress={() => this.open('circleDetails', { circle_id: item.id })} />
  );

  render() {
    return (
      <View style={circlePage}>
        {this.renderNavBar({
          title: '我的圈子',
          titleStyle: { fontWeight: 'bold' },
          rightButton: this.renderRightButton({ title: '发现圈子', onPress: () => this.open('findCircle') }),
        })}
        {this.renderFlatList<CircleInfo>({
          ...this.circles.list,
          renderItem: this.renderCircle,
          usualRowHeight: 110,
          errorMessage: '暂无圈子',
        })}
        <AddButton label="创建圈子" onPress={() => this.open('createCircle')} />
      </View>
    );
  }
}
