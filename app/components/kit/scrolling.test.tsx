import { finger, mouse, tapAt } from '@tests/kit/hand';
import { days, JumpDemo } from '@tests/kit/JumpDemo';
import { DirectoryDemo, directory, LongListDemo, longList } from '@tests/kit/ListsDemo';
import { show } from '@tests/kit/show';
import { createRef } from 'react';
import { ScrollView, Text, TextInput, TouchableOpacity, View } from 'react-native';
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { FlatList } from './FlatList';
import { PullScrollView } from './PullScrollView';

const rows = () => page.getByTestId('row').elements();

/** Points of the screen that no row covers. */
function gap() {
  const boxes = rows().map((row) => row.getBoundingClientRect());
  const top = Math.min(...boxes.map((box) => box.top));
  const bottom = Math.max(...boxes.map((box) => box.bottom));
  return Math.max(0, top) + Math.max(0, window.innerHeight - bottom);
}

test('a list of 5,000 rows of unequal height keeps the screen covered with few rows in the page', async () => {
  await show(<LongListDemo />);
  const list = longList.current!;
  await expect.poll(() => rows().length).toBeGreaterThan(5);
  let widest = 0;
  let most = 0;
  const watch = () => {
    widest = Math.max(widest, gap());
    most = Math.max(most, rows().length);
  };
  const scroller = list.getScrollableNode();
  scroller.addEventListener('scroll', () => setTimeout(watch, 0));
  new MutationObserver(() => (most = Math.max(most, rows().length))).observe(scroller, {
    childList: true,
    subtree: true,
  });
  for (let time = 0; time < 3; time += 1)
    await finger.drag(scroller, { dy: -350, steps: 3, from: { x: 180, y: 600 } });
  await expect.poll(() => scroller.scrollTop).toBeGreaterThan(900);
  expect(widest).toBe(0);

  // A touch ends the glide.
  await finger.tap(scroller);
  list.scrollToIndex({ index: 3999 });
  await expect.poll(() => page.getByText('第 4000 位同事').elements().length).toBe(1);
  const row = page.getByText('第 4000 位同事').element().closest('[data-testid="row"]')!;
  await expect.poll(() => Math.abs(Math.round(row.getBoundingClientRect().top))).toBe(0);
  expect(gap()).toBe(0);
  expect(most).toBeLessThan(60);
});

test('of the high rows that the next page of data brings only those near the screen are drawn', async () => {
  const drawn = new Set<number>();
  const list = createRef<FlatList>();
  const renderItem = ({ index }: { index: number }) => {
    drawn.add(index);
    return <View style={{ height: 400 }} />;
  };
  const posts = (count: number) => (
    <FlatList ref={list} data={Array.from({ length: count })} renderItem={renderItem} />
  );
  await show(posts(10));
  // The end is known once the rows on the way there have been measured.
  const end = () => {
    list.current!.scrollToEnd({ animated: false });
    return list.current!.getScrollableNode().scrollTop;
  };
  await expect.poll(end).toBe(10 * 400 - 800);
  await show(posts(30));
  await expect.poll(() => drawn.has(10)).toBe(true);
  expect(Math.max(...drawn)).toBeLessThan(13);
});

test('after a glide to a row that is in sight already, other rows begin where the first ones did', async () => {
  const list = createRef<FlatList>();
  const rowsOf = (...heights: number[]) => (
    <FlatList
      ref={list}
      data={heights.map((height, at) => ({ id: `${height} ${at}`, height }))}
      renderItem={({ item: { height } }) => <View testID="row" style={{ height }} />}
    />
  );
  await show(rowsOf(150, 100));
  await expect.poll(() => rows().length).toBe(2);
  list.current!.scrollToIndex({ index: 1 });
  await new Promise((over) => setTimeout(over, 600));
  await show(rowsOf(40, 40, 40));
  await expect.poll(() => rows().map((row) => row.getBoundingClientRect().top)).toEqual([0, 40, 80]);
});

test('a record in place of a text is missing from its row, and a row that fails says so until it is mended', async () => {
  const listOf = (...cities: any[]) => (
    <FlatList
      data={cities.map((city, id) => ({ id, name: id ? { first: '书瑶' } : '周宇', city }))}
      renderItem={({ item }) => <Text testID="row">{[item.name, item.city.trim()]}</Text>}
    />
  );
  const texts = () => rows().map((row) => row.textContent);
  await show(listOf('杭州', 7, '宁波'));
  await expect.poll(texts).toEqual(['周宇杭州', '宁波']);
  await expect.element(page.getByText('此条内容无法显示')).toBeVisible();
  await show(listOf('杭州', '上海', '宁波'));
  await expect.poll(texts).toEqual(['周宇杭州', '上海', '宁波']);
});

test('rows of known places are there at once when a list opens on them or jumps to their offset', async () => {
  await show(<JumpDemo />);
  const top = (row: number) =>
    page.getByText(`${row}`, { exact: true }).element().getBoundingClientRect().top;
  await expect.element(page.getByTestId('row').first()).toBeInTheDocument();
  expect(Math.abs(Math.round(top(2000)))).toBe(0);
  days.current?.scrollToOffset({ offset: 240 * 100 + 30, animated: false });
  await expect.element(page.getByText('300', { exact: true })).toBeVisible();
  await expect.poll(() => Math.round(top(300))).toBe(-30);
});

test('a row of filters keeps its height above a long list', async () => {
  await show(
    <>
      <ScrollView horizontal testID="filters" style={{ flexGrow: 0, height: 40 }} />
      <LongListDemo />
    </>,
  );
  await expect.poll(() => rows().length).toBeGreaterThan(5);
  expect(page.getByTestId('filters').element().getBoundingClientRect().height).toBeCloseTo(40, 1);
});

test('a section list jumps to a heading below its own header', async () => {
  await show(<DirectoryDemo />);
  await expect.element(page.getByText('A 同事1', { exact: true })).toBeVisible();
  directory.current?.scrollToLocation({ sectionIndex: 16, animated: false });
  const top = () => Math.abs(Math.round(page.getByTestId('letter-S').element().getBoundingClientRect().top));
  await expect.element(page.getByTestId('letter-S')).toBeVisible();
  await expect.poll(top).toBe(0);
});

test('a finger on a short list scrolls the page that the list stands in', async () => {
  let refreshed = 0;
  await show(
    <PullScrollView style={{ flex: 1 }} testID="page">
      <PullScrollView style={{ height: 500 }} testID="list" onRefresh={() => (refreshed += 1)}>
        <div style={{ height: 100 }} />
      </PullScrollView>
      <div style={{ height: 2000 }} />
    </PullScrollView>,
  );
  await finger.drag(page.getByTestId('list').element(), { dy: -200, rest: 200 });
  const way = () => page.getByTestId('page').element().scrollTop;
  await expect.poll(way).toBeGreaterThan(100);
  // Back, too: the list is pulled down only where the page has no way left.
  await finger.drag(page.getByTestId('list').element(), { dy: 250, rest: 200 });
  await expect.poll(way).toBe(0);
  expect(refreshed).toBe(0);
  await finger.drag(page.getByTestId('list').element(), { dy: 250, rest: 200 });
  await expect.poll(() => refreshed).toBe(1);
});

test('the mouse selects a text that is marked for it, and pulls the page elsewhere', async () => {
  const view = createRef<PullScrollView>();
  await show(
    <PullScrollView ref={view} style={{ height: 300 }}>
      <Text selectable>合同编号 LF-2026-0142</Text>
      <Text>附件</Text>
      <View style={{ height: 900 }} />
    </PullScrollView>,
  );
  await mouse.drag(page.getByText(/合同编号/).element(), { from: { x: 1, y: 8 }, dx: 200, dy: -6 });
  expect(getSelection()?.toString()).toContain('合同编号');
  expect(view.current!.getScrollableNode().scrollTop).toBe(0);
  getSelection()?.removeAllRanges();
  await mouse.drag(page.getByText('附件').element(), { dy: -20 });
  expect(getSelection()?.toString()).toBe('');
  expect(view.current!.getScrollableNode().scrollTop).toBeGreaterThan(0);
});

test('a finger that scrolls closes the keyboard, but not the scroll that brings a field into view', async () => {
  await show(
    <PullScrollView style={{ flex: 1 }} keyboardDismissMode="on-drag" testID="page">
      <div style={{ height: 1500 }} />
      <TextInput accessibilityLabel="事由" />
      <div data-testid="end" style={{ height: 1500 }} />
    </PullScrollView>,
  );
  const field = page.getByLabelText('事由');
  (field.element() as HTMLElement).focus();
  await expect.poll(() => page.getByTestId('page').element().scrollTop).toBeGreaterThan(500);
  await new Promise((over) => setTimeout(over, 100));
  await expect.element(field).toHaveFocus();
  await finger.drag(page.getByTestId('end').element(), { dy: -100, from: { x: 100, y: 100 } });
  await expect.element(field).not.toHaveFocus();
});

test.each([
  ['finger', finger],
  ['mouse', mouse],
])('a scroll view tells when a %s begins to move it, lifts off and the glide is over', async (_, hand) => {
  const told: string[] = [];
  await show(
    <PullScrollView
      style={{ flex: 1 }}
      onScrollBeginDrag={() => told.push('drag')}
      onScrollEndDrag={() => told.push('lift')}
      onMomentumScrollEnd={({ nativeEvent }) =>
        told.push(nativeEvent.contentOffset.y > 300 ? 'rest' : 'short')
      }
    >
      <div data-testid="content" style={{ height: 4000 }} />
    </PullScrollView>,
  );
  await hand.drag(
    page.getByTestId('content').element(),
    { dy: -300, steps: 4, from: { x: 100, y: 600 } },
    () => told.push('held'),
  );
  await expect.poll(() => told).toEqual(['drag', 'held', 'lift', 'rest']);
});

test.each([
  ['finger', finger],
  ['mouse', mouse],
])(
  'a %s that stops a glide presses no row; one that comes as soon as the list rests does',
  async (_, hand) => {
    const list = createRef<FlatList>();
    const pressed: string[] = [];
    await show(
      <FlatList
        ref={list}
        data={Array.from({ length: 500 }, (_, at) => at)}
        renderItem={({ item }) => (
          <TouchableOpacity
            style={{ height: 50 }}
            onPress={() => pressed.push(`${item}`)}
            onLongPress={() => pressed.push(`${item} for long`)}
          />
        )}
      />,
    );
    const scroller = list.current!.getScrollableNode();
    await hand.drag(scroller, { dy: -350, steps: 3, from: { x: 180, y: 600 } });
    // The last scroll that the browser reports may fall before the finger as well as after it.
    const keepBack = (event: Event) => event.isTrusted && event.stopImmediatePropagation();
    const hush = () => window.addEventListener('scroll', keepBack, true);
    window.addEventListener('pointerdown', hush, { once: true });
    await hand.drag(scroller, { steps: 0, hold: 700 });
    window.removeEventListener('scroll', keepBack, true);
    expect(pressed).toEqual([]);
    const scrolled = new Promise((over) => scroller.addEventListener('scroll', () => setTimeout(over, 20)));
    scroller.scrollTo({ top: 5000, behavior: 'instant' });
    await scrolled;
    tapAt(100, 75);
    expect(pressed).toEqual(['101']);
  },
);
