import { BasePage } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import type { PagedRows, RefreshFlatListProps } from '@app/components/lists';
import { appStyles, color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';

interface ChooseParams<T> {
  /** What is chosen already. */
  chooseData?: readonly T[];
  /** Gets what is chosen then, once the page has closed. */
  callback?: (chosen: T[]) => void;
}

interface State {
  /** Ids of the rows that were ticked or unticked since the list was loaded. */
  changed: ReadonlySet<string>;
}

/** Ticks some of a list, for the page that opened it. */
export abstract class ChoosePage<T extends { id: string; title?: string }> extends BasePage<
  'enterpriseCircle',
  ChooseParams<T>,
  State
> {
  state: State = { changed: new Set() };
  protected abstract heading: string;
  protected abstract rows: PagedRows<T>;
  protected list: Partial<RefreshFlatListProps<T>> = {};
  protected most?: { number: number; text: string };

  componentDidMount() {
    this.rows.reload();
  }

  /** The first page has come anew. */
  protected begin = () => this.setState({ changed: new Set() });

  private isChosen = ({ id }: T) =>
    (this.props.chooseData ?? []).some((each) => each.id === id) !== this.state.changed.has(id);

  /** What was chosen before and stands on a page that was not loaded stays chosen. */
  private get chosen(): T[] {
    const shown = this.rows.rows;
    const unseen = (this.props.chooseData ?? []).filter(({ id }) => !shown.some((row) => row.id === id));
    return [...shown.filter(this.isChosen), ...unseen];
  }

  private chooseClick = (row: T) => {
    const { most } = this;
    if (most && !this.isChosen(row) && this.chosen.length >= most.number) return this.toast(most.text);
    this.setState(({ changed: before }) => {
      const changed = new Set(before);
      if (!changed.delete(row.id)) changed.add(row.id);
      return { changed };
    });
  };

  private determineClick = () => {
    const chosen = this.chosen.map((row) => ({ ...row, isChoose: true }));
    this.router.jumpPop();
    this.props.callback?.(chosen);
  };

  private renderRow = ({ item }: { item: T }) => {
    const isChosen = this.isChosen(item);
    const { kvz_circle_rect, kvz_circle_rect_selected } = this.Images;
    return (
      <TouchableOpacity
        role="checkbox"
        aria-checked={isChosen}
        style={styles.row}
        onPress={() => this.chooseClick(item)}
      >
        <View style={styles.line}>
          <Image
            source={(isChosen ? kvz_circle_rect_selected : kvz_circle_rect).source}
            style={styles.tick}
          />
          <Text numberOfLines={1} style={styles.title}>
            {item.title}
          </Text>
        </View>
      </TouchableOpacity>
    );
  };

  render() {
    return (
      <View style={[this.styles.containerView, styles.page]}>
        {this.renderNavBar({
          title: this.heading,
          titleStyle: { fontWeight: 'bold' },
          rightButton: this.renderRightButton({ title: '确定', onPress: this.determineClick }),
        })}
        {this.renderFlatList<T>({ ...this.rows.list, ...this.list, renderItem: this.renderRow })}
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { backgroundColor: color.container },
  row: { paddingHorizontal: 15, backgroundColor: color.container },
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 50,
    borderBottomWidth: appStyles.cssSize.minSize,
    borderBottomColor: color.circleItemLine,
  },
  tick: { width: 16, height: 16 },
  title: { flex: 1, marginLeft: 10, fontSize: 14, lineHeight: 20, color: color.textPrimary },
});
