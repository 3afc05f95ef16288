import { phoneControls } from '@phone/controls';
import { finger, mouse } from '@tests/kit/hand';
import { listDemo, RefreshListDemo } from '@tests/kit/ListsDemo';
import { show } from '@tests/kit/show';
import { createRef } from 'react';
import { Text } from 'react-native';
import { beforeEach, expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { NetworkErrorView, RefreshFlatList } from '.';

const scroller = () => listDemo.list.current!.onGetRefs()!.getScrollableNode();
const toEnd = () => void scroller().scrollTo({ top: scroller().scrollHeight });

beforeEach(() => {
  phoneControls.setOnline(true);
  listDemo.asked = [];
});

test('loads page after page up to the last, and anew after a pull-down by finger or mouse', async () => {
  await show(<RefreshListDemo />);
  await expect.element(page.getByText('第 1 条审批')).toBeVisible();
  for (const pages of [2, 3]) {
    // The end moves until the new rows are measured.
    const asked = () => {
      toEnd();
      return listDemo.asked.length;
    };
    await expect.poll(asked).toBe(pages);
    await expect.element(page.getByText('数据加载中……')).toBeVisible();
    await expect.element(page.getByText('数据加载中……')).not.toBeInTheDocument();
  }
  await expect.poll(() => toEnd() ?? page.getByText('第 25 条审批').query()).toBeVisible();
  await expect.element(page.getByText('已加载全部数据')).toBeVisible();
  expect(listDemo.asked).toEqual(['first', 'next', 'next']);

  for (const hand of [mouse, finger]) {
    scroller().scrollTo({ top: 0 });
    listDemo.asked = [];
    await hand.drag(scroller(), { dy: 60 });
    expect(listDemo.asked).toEqual([]);
    await hand.drag(scroller(), { dy: 300 });
    await expect.poll(() => listDemo.asked).toEqual(['first']);
    await expect.element(page.getByTestId('refreshing')).toBeVisible();
    await expect.element(page.getByTestId('refreshing')).not.toBeInTheDocument();
  }
});

test('a list that loads again by itself leaves its rows where they are', async () => {
  await show(<RefreshListDemo />);
  await expect.element(page.getByText('第 1 条审批')).toBeVisible();
  await expect.element(page.getByTestId('refreshing')).not.toBeInTheDocument();
  const row = page.getByText('第 1 条审批').element();
  const { top } = row.getBoundingClientRect();
  listDemo.list.current!.startHeaderRefreshing();
  await expect.element(page.getByTestId('refreshing')).toBeInTheDocument();
  while (page.getByTestId('refreshing').query()) {
    expect(row.getBoundingClientRect().top).toBe(top);
    await new Promise(requestAnimationFrame);
  }
});

test('a first page that fits its place is followed by the next one each time that it is loaded', async () => {
  const list = createRef<RefreshFlatList>();
  const asked: string[] = [];
  const load = (page: string, end: 'Success' | 'NoMoreData') => () => {
    asked.push(page);
    setTimeout(() => {
      void draw(['甲', '乙']);
      list.current!.endRefreshing(end);
    }, 50);
  };
  const draw = (data: string[]) =>
    show(
      <RefreshFlatList
        ref={list}
        data={data}
        renderItem={({ item }) => <Text>{item}</Text>}
        onHeaderRefresh={load('first', 'Success')}
        onFooterRefresh={load('next', 'NoMoreData')}
      />,
    );
  await draw([]);
  for (const times of [1, 2]) {
    list.current!.startHeaderRefreshing();
    await expect.poll(() => asked).toEqual(Array(times).fill(['first', 'next']).flat());
    await expect.element(page.getByText('已加载全部数据')).toBeVisible();
  }
});

test('a failed page keeps the rows and loads again at a tap; without a network the error view offers a retry', async () => {
  await show(<RefreshListDemo />);
  const list = listDemo.list.current!;
  await expect.element(page.getByText('第 1 条审批')).toBeVisible();
  await expect.poll(list.headerState).toBe('Success');
  list.endRefreshing('Failure');
  await expect.element(page.getByText('点击重新加载')).toBeInTheDocument();
  toEnd();
  await page.getByText('点击重新加载').click();
  await expect.poll(() => listDemo.asked).toEqual(['first', 'next']);
  await expect.poll(list.footerState).toBe('Success');

  phoneControls.setOnline(false);
  list.startHeaderRefreshing();
  await expect.element(page.getByText('哇！好像没网了呀')).toBeVisible();
  await page.getByText('刷新').click();
  expect(listDemo.asked).toHaveLength(2);
  phoneControls.setOnline(true);
  await page.getByText('刷新').click();
  await expect.element(page.getByText('第 1 条审批')).toBeVisible();
  expect(listDemo.asked).toHaveLength(3);
  await expect.poll(() => toEnd() ?? listDemo.asked.slice(3)).toEqual(['next']);
  await expect.poll(list.footerState).toBe('Success');

  // A later fault of the server is not blamed on the network.
  list.endRefreshing('Error');
  await expect.element(page.getByText('请求失败，请稍后再试')).toBeVisible();
});

test('an error view that outlives the loss of the network says what fails now', async () => {
  phoneControls.setOnline(false);
  await show(<NetworkErrorView errMessage="服务器忙" onRetry={() => {}} />);
  await expect.element(page.getByText('哇！好像没网了呀')).toBeVisible();
  phoneControls.setOnline(true);
  await page.getByText('刷新').click();
  await expect.element(page.getByText('服务器忙')).toBeVisible();
});
