/*
 * Lists in several situations: paged loading, no rows, a failed load, thousands of rows of uneven
 * height, and sections by letter. The paged one runs a loop in which the list asks for rows, a
 * timer stands in for the server, the rows go into state, and endRefreshing tells the list how the
 * load ended. Some refs and the log of requests live at module level, so code outside the
 * components can drive and inspect the lists.
 */
import { FlatList } from '@app/components/kit/FlatList';
import { SectionList } from '@app/components/kit/SectionList';
import { type RefreshFlatList as List, RefreshFlatList, RefreshState } from '@app/components/lists';
import { appStyles } from '@app/services/theme';
import { Component, createRef } from 'react';
import { Text, View } from 'react-native';

const PAGE = 10;
/**
 * With pages of 10 the loads bring 10, 10 and 5 rows.
 */
const LAST = 25;

/**
 * The asked log is never emptied here, so it carries on over a remount of the demo.
 */
export const listDemo = { list: createRef<List>(), asked: [] as string[] };

/** Pages of ten rows up to twenty-five, as a screen loads them. */
export class RefreshListDemo extends Component<{}, { rows: number[] }> {
  state = { rows: [] as number[] };

  componentDidMount() {
    // React has attached the ref by the time this runs. The first load is started through the list
    // and not by calling load, so the list takes part in it from the start.
    listDemo.list.current?.startHeaderRefreshing();
  }

  /**
   * Logs the request at once and answers 400 ms later. A first load starts again from no rows,
   * while a next load continues after those already shown: with 20 rows it adds 21 to 25.
   */
  load = (first: boolean) => {
    listDemo.asked.push(first ? 'first' : 'next');
    setTimeout(() => {
      // Read when the timer fires, so the page follows the rows present at that moment and not
      // those present at the request.
      const rows = first ? [] : this.state.rows;
      const next = Array.from(
        { length: Math.min(PAGE, LAST - rows.length) },
        (_, at) => rows.length + at + 1,
      );
      this.setState({ rows: [...rows, ...next] });
      // Worked out from the local arrays, because this.state may not hold the new rows right after
      // setState. 10 + 10 gives Success and 20 + 5 gives NoMoreData; a further request adds
      // nothing and gives NoMoreData again.
      const end = rows.length + next.length === LAST ? RefreshState.NoMoreData : RefreshState.Success;
      listDemo.list.current?.endRefreshing(end);
    }, 400);
  };

  render() {
    const { color } = appStyles;
    return (
      <RefreshFlatList
        ref={listDemo.list}
        data={this.state.rows}
        onHeaderRefresh={() => this.load(true)}
        onFooterRefresh={() => this.load(false)}
        renderItem={({ item }) => (
          <View
            testID="row"
            style={{
              padding: 16,
              backgroundColor: color.container,
              borderBottomWidth: 0.5,
              borderColor: color.divider,
            }}
          >
            <Text style={{ fontSize: 16, color: color.textPrimary }}>第 {item} 条审批</Text>
            <Text style={{ marginTop: 6, color: color.textSecondary }}>
              {'岚峰地产华东区域公司 '.repeat((item % 4) + 1)}
            </Text>
          </View>
        )}
      />
    );
  }
}

export function EmptyListDemo() {
  return (
    <RefreshFlatList
      ref={(list) => {
        // An inline ref callback is called with null when it is detached, hence the optional call.
        // Ending with Success and no data puts the list in its finished but empty state.
        list?.endRefreshing(RefreshState.Success);
      }}
      data={[]}
      renderItem={() => null}
    />
  );
}

export function ErrorListDemo() {
  return (
    <RefreshFlatList
      ref={(list) => {
        // Ends with Error on mount, so the list is in its failed state without any request being
        // made.
        list?.endRefreshing(RefreshState.Error);
      }}
      data={[]}
      renderItem={() => null}
    />
  );
}

export const longList = createRef<FlatList>();

const many = Array.from({ length: 5000 }, (_, at) => at + 1);

/**
 * Row heights differ because the second text is repeated one to five times: row 5 has it once, row
 * 9 five times. The list is given no layout, so it has to cope with heights it was not told.
 */
export function LongListDemo() {
  const { color } = appStyles;
  return (
    <FlatList
      ref={longList}
      data={many}
      renderItem={({ item }) => (
        <View testID="row" style={{ padding: 14, backgroundColor: color.container, borderBottomWidth: 0.5 }}>
          <Text style={{ fontSize: 16 }}>{`第 ${item} 位同事`}</Text>
          <Text style={{ marginTop: 6 }}>{'岚峰地产华东区域公司 '.repeat((item % 5) + 1)}</Text>
        </View>
      )}
    />
  );
}

export const directory = createRef<SectionList>();

/**
 * 22 sections of 12 rows, with I, O, U and V left out. SectionList takes the rows from data, while
 * letter is an extra that the section header and its testID read.
 */
const LETTERS = [...'ABCDEFGHJKLMNPQRSTWXYZ'].map((letter) => ({
  letter,
  data: Array.from({ length: 12 }, (_, at) => `${letter} 同事${at + 1}`),
}));

export function DirectoryDemo() {
  const { color } = appStyles;
  return (
    <SectionList
      ref={directory}
      sections={LETTERS}
      ListHeaderComponent={<Text style={{ padding: 30, color: color.textPrimary }}>通讯录</Text>}
      renderSectionHeader={({ section }) => (
        <Text
          testID={`letter-${section.letter}`}
          style={{ padding: 8, paddingLeft: 16, color: color.textSecondary }}
        >
          {section.letter}
        </Text>
      )}
      renderItem={({ item }) => (
        <Text style={{ padding: 16, color: color.textPrimary, backgroundColor: color.container }}>
          {item}
        </Text>
      )}
      ItemSeparatorComponent={<View style={{ height: 0.5, backgroundColor: color.divider }} />}
    />
  );
}
