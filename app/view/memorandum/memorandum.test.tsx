import { cleanHtml, withPictures, withReferences } from '@app/components/richText';
import { MemorandumApi } from '@app/services/api/MemorandumApi';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { ask } from '@app/services/request/ask';
import { pressBack } from '@phone/backKey';
import { phoneControls } from '@phone/controls';
import { finger } from '@tests/kit/hand';
import { showScenes } from '@tests/scenes';
import { clearFaults, clearServerLog, failNext, letGo, serverLog } from '@tests/server';
import { press } from '@tests/user';
import { beforeEach, expect, test } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import type { MemorandumNote } from './notes';
import { memorandumScenes } from './scenes';
import { unsentNotes } from './unsent';

const UPDATE = 'Memorandum/UpdateMemor';
const sees = (text: string | RegExp) => expect.element(page.getByText(text).last()).toBeVisible();
const title = () => page.getByPlaceholder('请输入标题');
const text = () => page.getByRole('textbox', { name: '请输入内容' });
const bodies = async () => (await serverLog(UPDATE)).map(({ body }) => body);
const isBack = () => expect.poll(() => globals.myActions.currentScene).toBe('memorandum');

beforeEach(async () => {
  phoneControls.reset();
  await clearFaults();
  await showScenes(memorandumScenes);
  await sees('评审会要点');
  await clearServerLog();
});

test('what is stored does no harm, and keeps its pictures as references', () => {
  const written =
    '<p onclick="a()">甲<script>b()</script></p><img src="x" onerror="c()"><a href="javascript:d()">乙</a>';
  expect(cleanHtml(written)).toBe('<p>甲</p><img src="x"><a>乙</a>');
  const shown = withPictures('<img src="ref1"><img src="https://example.com/2">', 'https://files/?id=');
  expect(shown).toBe('<img src="https://files/?id=ref1"><img src="https://example.com/2">');
  expect(withReferences(shown, 'https://files/?id=')).toContain('<img src="ref1">');
});

test('notes stand in their order; one is deleted from its row, also when nobody hears of it', async () => {
  const rows = page.getByRole('button', { name: /\d{4}\.\d\d\.\d\d/ });
  const shown = () => rows.elements().map(({ textContent }) => textContent!.replace(/\d{4}\..*/, ''));
  const [pinned, ...others] = [
    '评审会要点置顶先看首页加载时间，再看消息跳转。记得带上对比数据。',
    '无标题滨江中心 12 层前台电话8800',
    '读书清单团队协作产品设计',
  ];
  expect(shown()).toEqual([pinned, ...others]);
  const body = { title: '临时', content: '<p>明天就删</p>' };
  const reply = await ask<{ code: string }>({ url: MemorandumApi.updateMemorandum, by: 'post', body });
  eventBus.emit('refreshMemorandum');
  const all = [pinned, '临时明天就删', ...others];
  await expect.poll(shown).toEqual(all);
  const remove = async () => {
    await finger.drag(page.getByText('临时').element(), { dx: -100 });
    await page.getByRole('button', { name: '删除', exact: true }).click();
  };
  await clearServerLog();
  await failNext(UPDATE, { body: { state: false, message: '备忘录维护中' } });
  await remove();
  await sees('备忘录维护中');
  expect(shown()).toEqual(all);
  await failNext(UPDATE, { kind: 'lost' });
  await remove();
  await expect.poll(shown).toEqual([pinned, ...others]);
  expect(await bodies()).toEqual(Array(2).fill({ code: reply!.code }));
});

const written =
  '<h2 style="text-align: center">周会</h2><table><tbody><tr><td rowspan="2">进度</td></tr></tbody></table>' +
  '<p><font color="#ff0000">R&amp;D</font><span style="color:#333;position:fixed">待办</span></p>';

test('headings, tables and colours stay: untouched as they were stored, and in a text that is changed', async () => {
  await ask({ url: MemorandumApi.updateMemorandum, by: 'post', body: { title: '样式', content: written } });
  eventBus.emit('refreshMemorandum');
  await sees('周会进度R&D待办');
  const asked = async () => (await serverLog('GetMemor')).map(({ query }) => query.pageIndex);
  await expect.poll(asked).toContain('10');
  await press('样式');
  await page.getByRole('button', { name: '置顶' }).click();
  pressBack();
  await isBack();
  await expect.poll(async () => (await bodies()).at(-1)).toMatchObject({ sticky: true, content: written });

  await press('搜索');
  await page.getByPlaceholder('请输入搜索内容').fill('R&D');
  await press('搜索');
  await press('样式');
  await text().getByText('周会').click();
  await userEvent.keyboard('{End}一');
  pressBack();
  await expect.poll(async () => (await bodies()).length).toBe(3);
  expect((await bodies())[2].content).toBe(
    '<h2 style="text-align: center">周会一</h2><table><tbody><tr><td rowspan="2">进度</td></tr></tbody></table>' +
      '<p><span style="color: rgb(255, 0, 0)">R&amp;D</span><span>待办</span></p>',
  );
});

test('a picture on its way holds up neither the text nor the way out', async () => {
  await failNext('FileUploadService/api/upload', { isHeld: true });
  phoneControls.album.answer(['IMG_20240516_092841.jpg']);
  await press('新建');
  await title().fill('信号不好');
  await page.getByRole('button', { name: '插入图片' }).click();
  await sees('加载中');
  await text().click();
  await userEvent.keyboard('地下室');
  await page.getByRole('button', { name: '返回' }).last().click();
  await press('确定');
  await isBack();
  await sees('地下室');
});

test('a picture that comes late takes nobody away from another place of the text', async () => {
  const content = `<p>开头</p>${'<p>正文</p>'.repeat(50)}`;
  await ask({ url: MemorandumApi.updateMemorandum, by: 'post', body: { title: '长文', content } });
  eventBus.emit('refreshMemorandum');
  await press('长文');
  phoneControls.album.answer(['IMG_20240516_092841.jpg']);
  await failNext('FileDownService/down/file', { isHeld: true });
  await page.getByRole('button', { name: '插入图片' }).click();
  const picture = text().getByRole('img');
  await expect.element(picture).toBeInViewport();
  const start = text().getByText('开头');
  await start.click();
  await letGo();
  await (picture.element() as HTMLImageElement).decode();
  await expect.element(start).toBeInViewport();
});

test('a note with two pictures is written, pinned, found and deleted', async () => {
  phoneControls.album.answer(['IMG_20240516_092841.jpg', 'IMG_20240402_143007.jpg']);
  await press('新建');
  await title().fill('交付现场');
  // Anywhere on the empty page.
  await text().click({ position: { x: 60, y: 300 } });
  await userEvent.keyboard('三号楼大堂');
  await page.getByRole('button', { name: '插入图片' }).click();
  await expect.poll(() => text().element().querySelectorAll('img').length).toBe(2);
  await page.getByRole('button', { name: '返回' }).last().click();
  await isBack();
  await sees('三号楼大堂[图片][图片]');
  const [created] = await bodies();
  expect(created).toMatchObject({
    title: '交付现场',
    content: expect.stringMatching(/^<p>三号楼大堂.*<img src="[^/:]+">/),
  });
  expect(created).not.toHaveProperty('code');

  await press('交付现场');
  phoneControls.album.answer(['IMG_20240318_101522.jpg']);
  await page.getByRole('button', { name: '插入图片' }).click();
  await expect.poll(() => text().element().querySelectorAll('img').length).toBe(3);
  // Below the text, which nobody has touched, and in sight.
  expect(text().element().firstElementChild!.textContent).toBe('三号楼大堂');
  await expect.element(text().getByRole('img').last()).toBeInViewport();
  const pin = page.getByRole('button', { name: '置顶' });
  // On and off again, as quickly as one likes.
  await pin.dblClick();
  await pin.click();
  pressBack();
  await isBack();
  await expect.poll(() => page.getByText('置顶').elements().length).toBe(2);

  await press('搜索');
  await page.getByPlaceholder('请输入搜索内容').fill('大堂');
  await press('搜索');
  // The list below has it, too, but out of sight.
  await sees('交付现场');
  await press('搜索');
  await sees('没有更多了');
  const looked = (await serverLog('GetMemor')).filter(({ query }) => query.key);
  expect(looked.map(({ query }) => query.pageIndex)).toEqual(['0', '10']);
  await press('交付现场');
  await title().fill('交付现场二');
  await expect.poll(unsentNotes).toHaveLength(1);
  await page.getByRole('button', { name: '删除' }).last().click();
  await press('确定');
  await expect.poll(unsentNotes).toEqual([]);
  await expect.element(page.getByText('交付现场')).not.toBeInTheDocument();
  const [, { code }, removed] = await bodies();
  expect(removed).toEqual({ code });
});

test('an untouched note sends nothing; one that cannot be saved waits in the list', async () => {
  // Not even when it is left as soon as it stands there.
  const drawn = new MutationObserver(() => {
    if (!title().query()) return;
    drawn.disconnect();
    pressBack();
  });
  drawn.observe(document.body, { childList: true, subtree: true });
  await press('读书清单');
  await isBack();
  await expect.element(title()).not.toBeInTheDocument();
  await press('读书清单');
  await expect.element(text()).toHaveTextContent('团队协作');
  pressBack();
  await isBack();
  expect(await bodies()).toEqual([]);

  await failNext(UPDATE, { status: 500 });
  await press('读书清单');
  await title().fill('读书清单（秋）');
  pressBack();
  await sees('未保存，点击继续');
  // Also after a restart.
  await showScenes(memorandumScenes);
  await press('未保存，点击继续');
  await expect.element(title()).toHaveValue('读书清单（秋）');
  pressBack();
  await expect.element(page.getByText('未保存，点击继续')).not.toBeInTheDocument();
  expect((await bodies()).at(-1)).toMatchObject({ code: 'M-3', title: '读书清单（秋）' });
});

test('a note on its way is not gone on with, and is there once', async () => {
  await failNext(UPDATE, { isHeld: true });
  await press('新建');
  await title().fill('慢网络');
  pressBack();
  await press('正在保存');
  await sees('正在保存，请稍候');
  await clearFaults();
  await expect.element(page.getByText('正在保存', { exact: true })).not.toBeInTheDocument();
  await expect.poll(() => page.getByText('慢网络').elements()).toHaveLength(1);
});

test('a new note that the server has taken without an answer is not saved a second time', async () => {
  await failNext(UPDATE, { kind: 'lost' });
  await press('新建');
  await title().fill('电梯里没有信号');
  pressBack();
  await sees('保存失败，内容已保留在备忘录列表中');
  await expect.poll(unsentNotes).toEqual([]);
  await expect.poll(() => page.getByText('电梯里没有信号').elements()).toHaveLength(1);
});

test('whoever opens a note finds what the server does not have yet, from wherever they come', async () => {
  await failNext(UPDATE, { status: 500 });
  await press('无标题');
  await title().fill('前台');
  pressBack();
  await sees('未保存，点击继续');
  // As the list has it, which is loaded again later than it is tapped.
  const listed = async () => {
    const body = { pageIndex: 0, pageSize: 10 };
    const notes = await ask<MemorandumNote[]>({ url: MemorandumApi.getMemorandum, body });
    return notes!.find(({ code }) => code === 'M-2')!;
  };
  const tapped = await listed();
  globals.myActions.jump('memorandumDetail', tapped);
  await expect.element(title()).toHaveValue('前台');

  // Not even when it is tapped again before the answer.
  await title().fill('前台电话');
  await failNext(UPDATE, { isHeld: true });
  pressBack();
  await isBack();
  globals.myActions.jump('memorandumDetail', tapped);
  await clearFaults();
  await expect.element(title()).toHaveValue('前台电话');

  await title().fill('前台电话8800');
  pressBack();
  await isBack();
  await expect.poll(unsentNotes).toEqual([]);
  globals.myActions.jump('memorandumDetail', tapped);
  await expect.element(title()).toHaveValue('前台电话8800');
  pressBack();
  await isBack();
  expect((await bodies()).map((body) => body.title)).toEqual(['前台', '前台电话', '前台电话8800']);

  // What was put back on another phone is the newest.
  const { code, content } = tapped;
  await ask({ url: MemorandumApi.updateMemorandum, by: 'post', body: { code, title: '', content } });
  globals.myActions.jump('memorandumDetail', await listed());
  await expect.element(title()).toHaveValue('');

  // The same text in an older list is not.
  await title().fill('总机');
  pressBack();
  await expect.element(title()).not.toBeInTheDocument();
  await expect.poll(unsentNotes).toEqual([]);
  globals.myActions.jump('memorandumDetail', tapped);
  await expect.element(title()).toHaveValue('总机');
  pressBack();
  await isBack();
});

test('a change that was taken back is none; another tab’s unsaved notes stay, and a full phone loses nothing', async () => {
  const theirs = { id: 'tab2', title: '另一个窗口', content: '' };
  await globals.storageUtil.setPersonalValue('memorandumUnsent', [theirs]);
  const kept = async () => (await unsentNotes()).map((note) => note.title);
  await press('评审会要点');
  await title().fill('评审会');
  await expect.poll(kept).toEqual(['另一个窗口', '评审会']);
  await title().fill('评审会要点');
  await expect.poll(kept).toEqual(['另一个窗口']);
  pressBack();
  await isBack();
  expect(await bodies()).toEqual([]);

  const { changePersonalValue } = globals.storageUtil;
  globals.storageUtil.changePersonalValue = () => Promise.reject(new Error('full'));
  await failNext(UPDATE, { status: 500 });
  await press('新建');
  await title().fill('写不下');
  pressBack();
  await expect.poll(kept).toEqual(['另一个窗口', '写不下']);
  globals.storageUtil.changePersonalValue = changePersonalValue;
  await press('写不下');
  await expect.element(title()).toHaveValue('写不下');
  pressBack();
  await expect.poll(kept).toEqual(['另一个窗口']);
  await globals.storageUtil.removePersonalValue('memorandumUnsent');
});
