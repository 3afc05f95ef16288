import { globals } from '@app/services/globals';
import { show } from '@tests/kit/show';
import { createRef } from 'react';
import { Text, View } from 'react-native';
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { BaseComponent } from './BaseComponent';
import { LoadingView } from './LoadingView';

test('a short wait shows no box', async () => {
  const loading = createRef<LoadingView>();
  await show(<LoadingView ref={loading} />);
  const isSeen = () => !!page.getByText('提交中').query()?.checkVisibility({ opacityProperty: true });
  const begun = performance.now();
  loading.current!.show(false, '提交中');
  await expect.poll(isSeen, { interval: 10 }).toBe(true);
  expect(performance.now() - begun).toBeGreaterThan(290);
  loading.current!.hide();
  await expect.poll(isSeen).toBe(false);
});

test('a form can be filled in while something is loaded, not while it is sent', async () => {
  class Form extends BaseComponent {
    ask = () => this.confirmed('继续?');
    wait = (work?: string) => {
      let end = () => {};
      const answer = new Promise<void>((resolve) => {
        end = resolve;
      });
      void this.busily(() => answer, { work });
      return end;
    };
    render() {
      return (
        <View style={{ height: 600 }}>
          <Text style={{ marginTop: 300, textAlign: 'center' }}>名称</Text>
          {this.renderLoading()}
        </View>
      );
    }
  }
  Object.assign(globals, { navBarHeight: 44, statusBarHeight: 24 });
  const form = createRef<Form>();
  await show(<Form ref={form} />);
  const isReached = () => {
    const row = page.getByText('名称', { exact: true }).element();
    const { left, width, top } = row.getBoundingClientRect();
    return document.elementFromPoint(left + width / 2, top + 5) === row;
  };
  const loaded = form.current!.wait('towns');
  await expect.element(page.getByText('加载中...')).toBeInTheDocument();
  expect(isReached()).toBe(true);
  loaded();
  await expect.element(page.getByText('加载中...')).not.toBeInTheDocument();
  const agreed = form.current!.ask();
  await page.getByText('确定').click();
  await agreed;
  const sent = form.current!.wait();
  await expect.element(page.getByText('加载中...')).toBeInTheDocument();
  expect(isReached()).toBe(false);
  sent();
});
