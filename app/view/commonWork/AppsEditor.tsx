/*
 * Lets the user sort, remove and add frequent apps on a draft that lives in two places. The grid
 * keeps the frequent apps and their order itself and is changed through its ref, while the other
 * categories are in the state as `rest`. `remove` and `add` change both sides, so that an app
 * moves from one to the other. Nothing is stored here: the owner reads `lists` through a ref while
 * the editor is still mounted.
 */
import { AppCell, SortableSudokuGrid, type SudokuCell } from '@app/components/appGrid';
import { basicUtils } from '@app/components/base';
import { web } from '@app/components/kit/web';
import { type AppMenuCategory, type AppMenuItem, COMMON_CATEGORY } from '@app/services/appMenus';
import { appStyles, color } from '@app/services/theme';
import { Component, createRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { type AppLists, byUse, returned, without } from './appLists';
import { CategoryCard, cardWidth } from './CategoryCard';

/**
 * Bound for `remove`: five apps can become four, but with four only the toast appears.
 */
const FEWEST = 4;
/**
 * Bound for `add`: eighteen apps can become nineteen, but with nineteen only the toast appears.
 */
const MOST = 19;

interface AppsEditorProps extends AppLists {
  appKeys?: string[];
}

/** Frequent apps to drag, remove and add. The lists that it was given stay as they are. */
export class AppsEditor extends Component<AppsEditorProps, { rest: AppMenuCategory[] }> {
  /**
   * The prop gives the starting value only, so a redraw of the owner does not undo what the user
   * has moved.
   */
  state = { rest: this.props.rest };
  private grid = createRef<SortableSudokuGrid<AppMenuItem>>();

  /** What the user has made of the lists. */
  get lists(): AppLists {
    // After a drag only the grid knows the order, so it is asked each time. Its ref is set only
    // while the editor is mounted; reading this earlier or later throws.
    return { frequent: this.grid.current!.getSortedDataSource(), rest: this.state.rest };
  }

  private remove = (item: AppMenuItem, cell: SudokuCell<AppMenuItem>) => {
    if (this.lists.frequent.length <= FEWEST) return basicUtils.toast('最少选择四个应用');
    // The grid removes by place and not by app, so the index has to come from the cell that was
    // pressed.
    this.grid.current!.removeCell({ cellIndex: cell.props.index });
    // The updater form starts from the latest `rest`, so two quick removals do not overwrite each
    // other.
    this.setState(({ rest }) => ({ rest: returned(rest, item) }));
  };

  private add = (item: AppMenuItem) => {
    if (this.lists.frequent.length >= MOST) return basicUtils.toast('最多选择十九个应用');
    // The mark goes on a copy, which leaves the app in the owner's list as it was.
    this.grid.current!.addCell({ data: { ...item, isTop: true } });
    this.setState(({ rest }) => ({ rest: without(rest, item) }));
  };

  private renderFrequent = (item: AppMenuItem, component: SudokuCell<AppMenuItem>) => (
    <AppCell
      type="spe"
      data={item}
      appKey={item.appKey}
      component={component}
      disabled
      opacity={1}
      cardWidth={cardWidth()}
      onPressIcon={this.remove}
    />
  );

  private renderOther = (item: AppMenuItem, at: number) => (
    <AppCell
      key={`${item.code}${at}`}
      type="list"
      data={item}
      appKey={item.appKey}
      disabled
      opacity={1}
      cardWidth={cardWidth()}
      onPressIcon={this.add}
    />
  );

  render() {
    // Sets the height of the rows too: a window 375 wide gives 355, and so rows of 355 / 4 =
    // 88.75.
    const width = cardWidth();
    return (
      <>
        <View
          style={[
            styles.fixed,
            {
              backgroundColor: appStyles.containerView.backgroundColor,
              borderBottomColor: color.colorTabLine,
            },
          ]}
        >
          <CategoryCard title={COMMON_CATEGORY} hint="拖拽可以排序">
            <SortableSudokuGrid
              ref={this.grid}
              columnCount={5}
              dataSource={this.props.frequent}
              renderCell={this.renderFrequent}
              sortable
              rowWidth={width}
              rowHeight={width / 4}
            />
          </CategoryCard>
        </View>
        <ScrollView style={{ flex: 1 }} contentContainerStyle={{ paddingBottom: 24 }}>
          {this.state.rest
            .filter(({ menus }) => menus.length)
            .map(({ categoryName, menus }) => (
              <CategoryCard key={categoryName} title={categoryName}>
                {byUse(menus, this.props.appKeys).map(this.renderOther)}
              </CategoryCard>
            ))}
        </ScrollView>
      </>
    );
  }
}

const styles = StyleSheet.create({
  /** The other apps scroll away under its edge. */
  fixed: {
    zIndex: 1,
    paddingBottom: 10,
    borderBottomWidth: StyleSheet.hairlineWidth,
    ...web({ boxShadow: '0 3px 8px rgba(0,0,0,0.06)' }),
  },
});
