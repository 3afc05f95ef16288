/*
 * Runs the profile page against a test server and a simulated phone whose album, upload and back
 * key the tests control. The tests follow a photo from the choice to the server and back to the
 * 'refreshHead' event, and cover a page left too early, refusals and the two ways of the back key.
 */
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { phoneControls } from '@phone/controls';
import { showScenes } from '@tests/scenes';
import { clearFaults, failNext, serverLog, setServer } from '@tests/server';
import { press, sees } from '@tests/user';
import { afterEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { profileScenes } from './scenes';

const saved = () => serverLog('UserHeadPhoto/Save');

// Album, upload and review mode are set outside the page, so they would otherwise carry over into
// the next test.
afterEach(async () => {
  phoneControls.album.reset();
  phoneControls.upload.reset();
  await setServer({ photoReview: undefined });
});

test('a new photo is shown at once, also by the tabs; one that must be looked at first is not', async () => {
  const heads: Array<string | undefined> = [];
  const tabs = eventBus.addListener('refreshHead', (url) => heads.push(url));
  phoneControls.album.answer(['IMG_20240516_171204.jpg']);
  await showScenes(profileScenes);
  await sees('移动应用组');
  // textContent joins labels and values without gaps, so this checks the order of the rows as well
  // as their content.
  expect(document.body.textContent).toMatch(
    /姓名周宇账号zhouyu部门移动应用组邮箱zhouyu@lanfeng.example手机\+86199\d{8}/,
  );
  await press('更换头像');
  await press('从相册选择');
  await sees('上传成功');
  const [{ body }] = await saved();
  // The name in the file store, not an address.
  expect(body.Url).not.toContain('/');
  // Polled because the message comes before the photo is asked for again. The address carries the
  // encoded file name as v.
  await expect.poll(() => heads.at(-1)).toContain(`v=${encodeURIComponent(body.Url)}`);

  await setServer({ photoReview: 'waits' });
  await press('更换头像');
  await press('从相册选择');
  await sees('头像审核中');
  // A photo that waits for review is sent like the first one; just the server's message differs.
  await expect.poll(async () => (await saved()).length).toBe(2);
  tabs.remove();
});

test('the tabs hear of a new photo although its page was left while it was sent', async () => {
  phoneControls.album.answer(['IMG_20240516_171204.jpg']);
  await showScenes([{ key: 'start', component: async () => () => null }, ...profileScenes]);
  globals.myActions.jump('profileSet');
  // The save is held until clearFaults, which leaves time to go back while it is under way.
  await failNext('UserHeadPhoto/Save', { isHeld: true });
  await press('更换头像');
  await press('从相册选择');
  await sees('上传中...');
  const heard = vi.fn();
  const tabs = eventBus.addListener('refreshHead', heard);
  phoneControls.pressBack();
  await expect.element(page.getByText('更换头像')).not.toBeInTheDocument();
  await clearFaults();
  // The page is gone by now, so this comes from the request that save makes after the page is
  // over.
  await vi.waitFor(() => expect(heard).toHaveBeenCalledWith(expect.stringContaining('v=')));
  // A photo that arrives late must not bring the user back to the page.
  expect(globals.myActions.currentScene).toBe('start');
  tabs.remove();
});

test('what does not work is said: an upload, a photo that the server refuses, one that was turned down', async () => {
  phoneControls.album.answer(['IMG_20240516_171204.jpg']);
  // Set before the page opens, because the refusal is read from the first answer.
  await setServer({ photoReview: 'refused' });
  await showScenes(profileScenes);
  await sees('对不起，审核未通过请重新上传');
  phoneControls.upload.fail();
  await press('更换头像');
  await press('从相册选择');
  await sees('上传失败，请重新上传');
  phoneControls.upload.reset();
  // Unlike the failed upload before it, this one gets as far as the save, and the server's own
  // words are shown.
  await failNext('UserHeadPhoto/Save', { body: { state: false, message: '照片过大' } });
  await press('更换头像');
  await press('从相册选择');
  await sees('照片过大');
});

test('the voice assistant opens the choice; the back key closes it, and twice leaves the page', async () => {
  // However slow the machine is.
  vi.useFakeTimers({ toFake: ['Date'] });
  await showScenes([{ key: 'start', component: async () => () => null }, ...profileScenes]);
  globals.myActions.jump('profileSet', {
    userInfo: { displayName: '周宇' },
    vcData: { voiceText: '我要更换头像', assistantParam: {} },
  });
  await sees('拍照');
  phoneControls.pressBack();
  await expect.element(page.getByText('拍照')).not.toBeInTheDocument();
  expect(globals.myActions.currentScene).toBe('profileSet');
  await press('更换头像');
  await sees('拍照');
  // The clock has not moved since the first press, so the difference is 0 and this press counts as
  // the second.
  phoneControls.pressBack();
  expect(globals.myActions.currentScene).toBe('start');
  vi.useRealTimers();
});
