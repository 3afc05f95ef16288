import { showScenes } from '@tests/scenes';
import { createRoot } from 'react-dom/client';
import { Text } from 'react-native';
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { phoneLink } from '../panel';
import { Panel } from './Panel';

const Room = ({ id }: { id?: unknown }) => <Text>{`${typeof id} ${id}`}</Text>;

test('the panel opens a scene with its parameters as they were typed, and says what is wrong', async () => {
  await showScenes(['lobby', 'room'].map((key) => ({ key, component: async () => Room })));
  const holder = document.body.appendChild(document.createElement('div'));
  const root = createRoot(holder);
  root.render(<Panel actions={phoneLink.actions.filter(({ title }) => title === '打开页面')} />);

  const open = async (key: string, params: string) => {
    await page.getByLabelText('页面').fill(key);
    await page.getByLabelText('参数').fill(params);
    await page.getByRole('button', { name: '打开' }).click();
  };
  await open('room', '{id: 7}');
  await expect.element(page.getByText('参数要写成 JSON')).toBeVisible();
  await open('romo', '{}');
  await expect.element(page.getByText('没有这个页面：romo')).toBeVisible();
  await open('room', '{"id": 7}');
  await expect.element(page.getByText('number 7')).toBeInTheDocument();
  root.unmount();
  holder.remove();
});
