import { BasePage } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import { RefreshState } from '@app/components/lists';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';

interface Category {
  code: string;
  name: string;
  icon?: string;
}

interface GroupParams {
  title?: string;
  setActivityType: (codes: string[], names: string) => void;
}

const COLUMNS = 3;

/** Any of the kinds of activities. */
export class ActiveGroup extends BasePage<'activityNew', GroupParams, { chosen: readonly string[] }> {
  state = { chosen: [] as readonly string[] };
  private categories = this.pagedRows<Category>({
    url: () => this.apis.urlForActiveGroup,
    body: () => ({}),
    isLast: () => true,
    keyOf: ({ code }) => code,
    failsWith: RefreshState.Error,
    failed: (refusal) => {
      this.categories.fill([]);
      this.toast(refusal.textOr('获取分类信息失败'));
    },
    arrived: () => this.setState({ chosen: [] }),
  });

  componentDidMount() {
    this.categories.reload();
  }

  private turn = (code: string) =>
    this.setState(({ chosen }) => ({
      chosen: chosen.includes(code) ? chosen.filter((each) => each !== code) : [...chosen, code],
    }));

  private done = () => {
    const chosen = this.categories.rows.filter(({ code }) => this.state.chosen.includes(code));
    this.props.setActivityType(
      chosen.map(({ code }) => code),
      chosen.map(({ name }) => name).join('、'),
    );
    this.router.jumpPop();
  };

  private renderCategory = ({ item: { code, name, icon } }: { item: Category }) => {
    const isChosen = this.state.chosen.includes(code);
    const side = this.windowWidth / COLUMNS;
    return (
      <TouchableOpacity
        role="checkbox"
        aria-checked={isChosen}
        style={[styles.cell, { width: side, height: side }]}
        onPress={() => this.turn(code)}
      >
        <Image source={{ uri: icon }} style={styles.icon} />
        <Text numberOfLines={1} style={[styles.name, isChosen && styles.chosen]}>
          {name}
        </Text>
        {isChosen && <Image source={this.Images.actGroSelected.source} style={styles.tick} />}
      </TouchableOpacity>
    );
  };

  render() {
    return (
      <View style={styles.page}>
        {this.renderNavBar({
          title: this.props.title,
          rightButton: this.renderRightButton({ title: '完成', onPress: this.done }),
        })}
        {this.renderFlatList<Category>({
          ...this.categories.list,
          renderItem: this.renderCategory,
          numColumns: COLUMNS,
          hideFooter: true,
        })}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.container },
  cell: { alignItems: 'center', justifyContent: 'center', gap: 10 },
  icon: { width: 30, height: 30, resizeMode: 'contain' },
  name: { paddingHorizontal: 6, fontSize: 13, lineHeight: 18, color: color.textPrimary },
  chosen: { color: color.primary },
  tick: { position: 'absolute', top: 14, right: 14, width: 18, height: 18 },
});
