/*
 * Runs the flow page in a real browser against a test server, from opening a flow to sending,
 * hanging up, sharing and going on to the next. Tests steer the server with failNext, which makes
 * a coming request fail or wait, and afterwards read from serverLog what arrived. Held requests go
 * on after letGo or clearFaults. Scene and parameters are read from globals.myActions, which the
 * tests share with the app, so a test that opens a second page first goes back and waits until the
 * transition is over. Messages of a form are imitated by emitting sendMessage on the event bus.
 */
import { CommonApi } from '@app/services/api/CommonApi';
import { hostAddress, readSettings } from '@app/services/config/settings';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { services } from '@app/services/registry';
import { perhapsSentText } from '@app/services/request/texts';
import { pressBack } from '@phone/backKey';
import { businessControls } from '@phone/business/controls';
import { phoneControls } from '@phone/controls';
import { clearFaults, clearServerLog, failNext, letGo, serverLog, setServer } from '@tests/server';
import { open, startWebApps } from '@tests/webApps';
import { beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import type { FlowRecord } from '../flowRecords';
import { processScenes } from '../scenes';
import { approvalScenes } from '../tabScenes';
import { flowDetailScenes } from './scenes';

const form = () => page.frameLocator(page.getByTitle('网页'));
/**
 * Hovering waits until the text is there and can be reached, so this doubles as the wait for a
 * loaded form.
 */
const formShows = (text: string | RegExp) => form().getByText(text).first().hover();
/**
 * Exact, because 收藏 is also part of 取消收藏, and 挂起 of 取消挂起.
 */
const button = (name: string) => page.getByRole('button', { name, exact: true });
const sees = (text: string | RegExp) => expect.element(page.getByText(text).last()).toBeVisible();
const scene = () => globals.myActions.currentScene;
const shown = () => globals.myActions.currentParams;
const standsStill = () => expect.poll(() => globals.myActions.state.isTransitioning).toBe(false);
/**
 * Gives the last part of the path of each logged request that carries this taskID in its query, in
 * the order of the log: ".../UserTask/SetTaskReadFlag" becomes "SetTaskReadFlag".
 */
const reportsOf = async (taskID: string) =>
  (await serverLog()).filter(({ query }) => query.taskID === taskID).map(({ path }) => path.split('/').pop());

/** The user's flows of a list, as the server has them now. */
const flowsIn = (type: string, pageSize = 20) =>
  new Promise<FlowRecord[]>((resolve) => {
    services.requestUtils.getTR(
      CommonApi.urlForProcessCenter,
      { type, pageIndex: 0, pageSize },
      (_, { pageData }) => resolve(pageData),
    );
  });

/**
 * Opens a flow as a tap in its list would, and comes back once the form shows its title. The
 * answer is the whole list, so that a test can name the neighbours of the flow.
 */
async function openFrom(type: string, flowType: number, index = 0) {
  const flows = await flowsIn(type);
  const data = flows[index];
  // One list under three names, so that the same helper serves to-dos, running flows and those
  // hung up.
  const lists = { waitListTempData: flows, runningListData: flows, hangUpListData: flows };
  open('flowDetail', { ...lists, data, index, url: data.url, taskID: data.taskID, flowType });
  await formShows(data.taskTitle!);
  return flows;
}

beforeEach(async () => {
  // Each approver begins with all flows.
  await fetch(`${readSettings().root}/control/world`, { method: 'DELETE' });
  // The log is cleared after the start, so that a test counts its own requests and not those of
  // starting up.
  await startWebApps([...approvalScenes, ...processScenes, ...flowDetailScenes]);
  await clearServerLog();
});

test('an approver sends one flow after the other, until the list is done', async () => {
  const todos = await flowsIn('task');
  open('process');
  // A refusal with a message is no failure of the server: reportRead lets it pass, and the form
  // has to show all the same.
  await failNext('UserTask/SetTaskReadFlag', { body: { state: false, message: '流程已读' } });
  await page.getByText(todos[0].taskTitle!).click();
  await formShows(todos[0].taskTitle!);
  const [visit] = await serverLog('Workflow/form.htm');
  // The ticket ends in "+/=". A plus sign left unescaped in a query would be read as a space, so
  // this shows that the ticket arrives whole.
  expect(visit.query.t).toMatch(/\+\/=$/);
  expect(visit.headers).toMatchObject({ proxy_token: expect.any(String), cookie: expect.any(String) });
  // Two reports for one visit: one for entering and one for the list, which have the same path for
  // to-dos.
  expect(await reportsOf(todos[0].taskID)).toEqual(['SetTaskReadFlag', 'SetTaskReadFlag']);

  // Four flows are sent in turn. The page stays and takes the next flow, so each round first waits
  // for the taskID and the form to change; otherwise the button might still send the flow before.
  for (const [at, { taskID }] of todos.slice(0, 4).entries()) {
    await expect.poll(() => shown().taskID).toBe(taskID);
    await formShows(todos[at].taskTitle!);
    await button('发送').click();
    await expect.poll(async () => (await serverLog('Workflow/Finish')).at(-1)?.body.task).toBe(taskID);
  }
  expect(await reportsOf(todos[1].taskID)).toContain('SetTaskReadFlag');
  // The last one has no form for phones yet.
  await sees('下一条审批流还未在移动端上线');
  await expect.element(button('发送')).toBeDisabled();
  // From the last flow, going on leads back to the list. Of five to-dos four were sent, hence the
  // 1 on the tab below.
  await button('下一条').click();
  await expect.poll(scene).toBe('process');
  pressBack();
  open('process');
  await expect.element(page.getByRole('tab', { name: '待办 1' })).toBeVisible();
});

test('the outside e-learning platform gets no ticket of the group', async () => {
  open('flowDetail', { url: `${hostAddress('School')}/course?id=1`, taskID: 'course', flowType: 0 });
  // Both read reports are awaited first. By then a ticket would have been asked for, so the empty
  // log means something.
  await expect.poll(() => reportsOf('course')).toHaveLength(2);
  expect(await serverLog('GetPreviousVersionTicket')).toEqual([]);
});

test('a flow is hung up under its own name, also when its read report is slow, and comes back', async () => {
  const [, second, third] = await openFrom('task', 0, 1);
  // The report for the third flow is held back and will fail with 500, but only when letGo is
  // called, after that flow has left the screen.
  await failNext('UserTask/SetTaskReadFlag', { isHeld: true, status: 500 });
  await button('下一条').click();
  await formShows(third.taskTitle!);
  // The first try fails and must leave the flow where it is, so that the second can hang up the
  // same one.
  await failNext('UserTask/SuspendTask', { status: 500 });
  await button('挂起').click();
  await sees('请求失败，请重试');
  await button('挂起').click();
  await sees('挂起成功');
  const [{ body }] = await serverLog('UserTask/SuspendTask');
  // The body has to describe the third flow, though the page was opened with the second: the
  // parameters must have moved on together with the form.
  expect(body).toEqual({
    code: '',
    TaskId: third.taskID,
    ProgramName: third.programName,
    Title: third.taskTitle,
    Url: third.url,
    DepartmentName: third.departmentName,
    DeliverTime: third.deliverTime,
    DrafterId: third.drafterId,
    DrafterName: third.drafterName,
    IsStar: false,
    ReadState: 0,
    enabled: true,
    isArchitecture: true,
  });
  await expect.poll(() => shown().taskID).not.toBe(third.taskID);
  // The report of the flow that has gone fails now, and disturbs nobody.
  await letGo();
  expect(page.getByText('抱歉！').query()).toBeNull();

  pressBack();
  await standsStill();
  // The flow hung up last stands first in its list, so index 0 finds it.
  const [hungUp] = await openFrom('suspend', 4);
  expect(hungUp.taskID).toBe(third.taskID);
  await button('取消挂起').click();
  await sees('取消挂起成功');
  // Both are looked for wherever they stand, since the place of a flow that comes back is not the
  // matter here.
  expect((await flowsIn('task')).map(({ taskID }) => taskID)).toEqual(
    expect.arrayContaining([second.taskID, third.taskID]),
  );
});

test('who hangs up the last flow that has a form reads first that it is done, then why the next does not open', async () => {
  // Index 3 is the fourth to-do, the last one with a form for phones; the fifth has none.
  const flows = await openFrom('task', 0, 3);
  await button('挂起').click();
  await sees('挂起成功');
  await sees('下一条审批流还未在移动端上线');
  // With no next form to show, the page keeps the flow that is done. Its buttons are disabled so
  // that it cannot be sent or hung up again.
  expect(shown().taskID).toBe(flows[3].taskID);
  for (const name of ['挂起', '发送']) await expect.element(button(name)).toBeDisabled();
});

test('a failed read report is tried again, and what was written in the form is still there', async () => {
  // Held, so that there is time to write in the form before the report fails.
  await failNext('UserTask/SetTaskReadFlag', { isHeld: true, status: 500 });
  await openFrom('task', 0, 1);
  await form().getByLabelText('审批意见').fill('请补充附件');
  await letGo();
  await sees('抱歉！');
  await button('再试一试').click();
  await expect.poll(() => page.getByText('抱歉！').query()).toBeNull();
  await button('发送').click();
  // The opinion survives only if the form stayed loaded behind the error view; a form loaded anew
  // would send an empty one.
  await expect.poll(async () => (await serverLog('Workflow/Finish'))[0]?.body.opinion).toBe('请补充附件');
});

test('without a ticket nothing opens; the next try brings the form', async () => {
  const [flow] = await flowsIn('task');
  // The first to-do is the one whose form is visited with a ticket, so the failure strikes before
  // the form opens.
  await failNext('passport/Shim/GetPreviousVersionTicket', { status: 500 });
  open('flowDetail', { data: flow, url: flow.url, taskID: flow.taskID, flowType: 0 });
  await sees('抱歉！');
  // Without a form there is no action bar, and the flow must not be reported as read.
  expect([button('收藏').query(), await reportsOf(flow.taskID)]).toEqual([null, []]);
  await button('再试一试').click();
  await formShows(flow.taskTitle!);
  await expect.element(button('收藏')).toBeVisible();
});

test('a form that refuses keeps the flow on the screen', async () => {
  const [, flow] = await openFrom('task', 0, 1);
  await failNext('Workflow/Finish', { body: { state: false, message: '请先填写意见' } });
  await button('发送').click();
  await formShows('请先填写意见');
  // The form answered with a refusal, so the page may not go on. The button has to be usable again
  // for another try.
  expect(shown().taskID).toBe(flow.taskID);
  await expect.element(button('发送')).toBeEnabled();
});

test('nothing is sent before the next form is there', async () => {
  await openFrom('task', 0, 1);
  await expect.element(button('发送')).toBeEnabled();
  // Holds the page of the next form. Until it has loaded, a tap on 发送 would have no form to reach.
  await failNext('form/index.html', { isHeld: true });
  await button('下一条').click();
  await expect.element(button('发送')).toBeDisabled();
  await clearFaults();
  await expect.element(button('发送')).toBeEnabled();
});

test('a favourite is marked, and a refusal is told in the words of the server', async () => {
  // Listens as a list would, to check which changes of the mark are told to others.
  const heard = vi.fn();
  eventBus.addListener('backUpdata', heard);
  const [, { taskID }] = await openFrom('task', 0, 1);
  await failNext('UserTask/CollectionNew', { body: { state: false, message: '收藏已满' } });
  await button('收藏').click();
  await sees('收藏已满');
  // An empty answer has no words of its own, so the fixed text of changeFavourite stands in.
  await failNext('UserTask/CollectionNew', { kind: 'empty' });
  await button('收藏').click();
  await sees('收藏失败请重试');
  await button('收藏').click();
  await sees('收藏成功');
  await button('取消收藏').click();
  await expect.element(button('收藏')).toBeVisible();
  // Two calls for four taps: the refused and the empty try are not announced. The event carries
  // the new mark.
  expect(heard.mock.calls).toEqual([1, 0].map((isCollection) => [{ type: 0, taskID, isCollection }]));
  const bodies = (await serverLog('UserTask/CollectionNew')).map(({ body }) => body);
  // The request carries the mark as it was before the tap: 0 for the three tries to set it, 1 for
  // taking it away.
  expect(bodies).toEqual([0, 0, 0, 1].map((Status) => [{ TaskCode: taskID, Status }]));
});

test('who waits for others urges them, calls them, or shows them the flow', async () => {
  const [flow] = await openFrom('running', 2);
  const ids = { resourceId: flow.resourceID, processId: flow.processID };
  await button('催办').click();
  await button('短信').click();
  await sees('已发送');
  expect((await serverLog('UserTask/Urge'))[0].query).toEqual({ ...ids, type: 'sms' });

  const remind = async () => {
    await button('催办').click();
    await button('邮件').click();
  };
  // The answer is lost on the way, so the app cannot know whether the mail went out. A second try
  // therefore brings up the text about that first.
  await failNext('UserTask/Urge', { kind: 'lost' });
  await remind();
  await sees('请求失败，请重试');
  await remind();
  await sees(perhapsSentText);
  await button('取消').click();
  // Two tries by mail leave one entry in the log, as the second was cancelled.
  expect((await serverLog('UserTask/Urge')).map(({ query }) => query.type)).toEqual(['sms', 'email']);

  await button('催办').click();
  await failNext('Employee/GetUserInfoByTask', { body: { state: false, message: '审批人已离职' } });
  await button('电话').click();
  await sees('审批人已离职');
  const share = button('分享').last();
  await share.click();
  // A second tap straight after the first. The log below must still hold a single share.
  await share.click();
  await sees('分享成功！');
  const [{ body }, ...more] = await serverLog('IM/ShareMsgByGroupNew');
  expect(more).toEqual([]);
  expect(body.pushTarget).toHaveLength(1);
  // The content is JSON whose first entry holds another JSON text in extra, so it is parsed twice.
  const [{ extra }] = JSON.parse(body.content);
  expect(JSON.parse(extra)).toMatchObject({
    action: 'flowDetail',
    url: flow.url,
    item: { taskID: flow.taskID },
  });
  await button('电话').click();
  await page.getByRole('button', { name: /^呼叫/ }).click();
  expect(phoneControls.systemCalls.at(-1)!.value).toMatch(/^tel:199\d{8}$/);
  await page.getByText('挂断').click();
});

test('a flow is copied and shared without the ticket of who sends it', async () => {
  const [{ url, taskTitle }] = await openFrom('task', 0);
  const copy = vi.spyOn(host.Clipboard, 'setString');
  await page.getByText('复制地址').click();
  await sees('地址已复制');
  // The address must be the one of the record, while the form itself was opened with a ticket
  // added to it.
  expect(copy.mock.calls).toEqual([[url]]);
  copy.mockRestore();
  const department = { id: '103', displayName: '技术部', objectType: 'Organization' };
  // Sets what the person picker will answer. A department alone is refused; in the next answer it
  // is left out and the person beside it is kept.
  businessControls.persons.answer([department]);
  await button('分享').click();
  await sees('分享只能选择个人');
  businessControls.persons.answer([
    department,
    { id: '1', uid: 'a', displayName: '白露', objectType: 'Users' },
  ]);
  await button('分享').click();
  await sees('分享成功！');
  const [{ body }] = await serverLog('IM/ShareMsgByGroupNew');
  expect(body.pushTarget).toEqual(['a']);
  const [action, , title, sender] = JSON.parse(body.content);
  // The second sign of the sender's line is the radical form ⾃, not the common 自. Typed anew, it
  // would no longer be equal.
  expect([action.url, title.text, sender.text]).toEqual([url, `标题：${taskTitle}`, '来⾃： 周宇']);
});

test('who helps with a form can be called, or asked in the chat of its application', async () => {
  const flows = await openFrom('task', 0);
  await button('联系客服').click();
  const helpers = () => page.getByRole('button', { name: /^呼叫/ }).elements().length;
  await expect.poll(helpers).toBe(2);
  const [{ query }] = await serverLog('Employee/GetUserInfoByCodes');
  // Both helpers are fetched in one request, with their codes joined by a comma.
  expect(query.userCodes).toMatch(/^\d+,\d+$/);
  // The first step back closes the list of helpers, the second leaves the flow.
  pressBack();
  await expect.poll(helpers).toBe(0);
  pressBack();
  await standsStill();
  // Looked up by name rather than by place, as this form is the one that sets up a chat.
  const at = flows.findIndex(({ programName }) => programName === '采购申请');
  const window = vi.spyOn(host.QiYu, 'openServiceWindow').mockReturnValue();
  await openFrom('task', 0, at);
  await button('联系客服').click();
  await expect
    .poll(() => window.mock.calls)
    .toEqual([
      [
        {
          robotFirst: true,
          source: { sourceTitle: '采购平台', sourceUrl: flows[at].url },
          sessionTitle: '采购平台',
          groupId: 2,
        },
      ],
    ]);
  window.mockRestore();
});

// The test page's own origin plays the group. Its picture has to carry t in the query, the one
// from elsewhere must not.
test('the ticket goes to the pictures of the group, and to no others', async () => {
  const [{ url }] = await openFrom('task', 0);
  for (const address of [new URL('1.jpg', url).href, 'https://elsewhere.example/1.jpg']) {
    eventBus.emit('sendMessage', { message: JSON.stringify({ type: 'attachment', url: address }) });
    // Read without waiting, because the message is handled within emit.
    const [{ photo }] = shown().allData;
    expect([address, /[?&]t=/.test(photo)]).toEqual([address, address.startsWith(location.origin)]);
    // Closes the picture, so that the next message again comes from a flow page on top.
    globals.myActions.pop();
  }
});

test('a form opens attachments and scenes, but runs nothing else of the router', async () => {
  const material = (data: object) => ({ name: 'platform:material:download', data });
  const address = 'https://a.example/1';
  await openFrom('task', 0, 1);
  // Each row is a message, the scene that must be on top afterwards, and some of its parameters.
  // Two rows stay on flowDetail: "pop" is an operation of the router and no scene, and the ending
  // "PDF" in capitals matches none of the known ones.
  for (const [message, expected, params] of [
    [
      material({ fileName: '明细.docx', previewLink: address }),
      'filePreview',
      { title: '明细.docx', accessoryUrl: address },
    ],
    [
      material({ fileName: '照片', fileType: 'image/png', downloadUrl: address }),
      'seePhotoBrowser',
      { allData: [{ photo: address }] },
    ],
    [
      { type: 'attachment', url: address, title: '附件' },
      'webViewContainer',
      { title: '附件', url: address },
    ],
    [{ type: 'action', actionName: 'service' }, 'service', {}],
    [{ type: 'action', actionName: 'pop' }, 'flowDetail', {}],
    [material({ fileName: '明细.PDF', previewLink: address }), 'flowDetail', {}],
    [{ type: 'workhome' }, '_workPass', {}],
  ] as const) {
    eventBus.emit('sendMessage', { message: JSON.stringify(message) });
    expect(scene(), JSON.stringify(message)).toBe(expected);
    expect(shown()).toMatchObject(params);
    // Goes back only where a scene was opened; otherwise this would close the flow page that the
    // following rows need.
    if (scene() !== 'flowDetail') globals.myActions.pop();
  }
  // Left by the row with the file that cannot be shown.
  await sees('移动端暂不支持该类型附件的预览，请移步至PC端查看');
  await standsStill();
  globals.accountInfo = { userName: 'zhouyu' };
  await openFrom('task', 0, 1);
  await form().getByText('相关制度').click();
  await sees('审批权限手册');
  pressBack();
  await expect.element(page.getByText('审批权限手册')).not.toBeInTheDocument();
});

test('favourites are gone through up to the one that the list calls the last', async () => {
  // Two favourites are enough for one step forward and one try beyond the end.
  const flows = (await flowsIn('task')).slice(1, 3);
  const [data] = flows;
  open('flowDetail', { collectData: flows, data, index: 0, url: data.url, taskID: data.taskID, flowType: 0 });
  await formShows(data.taskTitle!);
  expect(button('挂起').query()).toBeNull();
  await button('下一条').click();
  await expect.poll(() => shown().taskID).toBe(flows[1].taskID);
  // A favourite opens on a page of its own, unlike a to-do, so there is a transition to wait for.
  await standsStill();
  await formShows(flows[1].taskTitle!);
  const asked = vi.fn();
  const hearing = eventBus.addListener('getMoreData', asked);
  await button('下一条').click();
  await expect.poll(() => asked.mock.calls.length).toBe(1);
  // At the end of what is loaded the page asks for more and stays. Only after the list has said
  // that this was all does the same button leave.
  expect(scene()).toBe('flowDetail');
  eventBus.emit('isFollowLast', true);
  await button('下一条').click();
  await expect.poll(scene).toBe('_workPass');
  hearing.remove();
});

test('what a search has found is gone through to its last flow, which leads back to the list', async () => {
  // With 25 flows the list is longer than the 20 that flowsIn asks for by default, so the last row
  // has to be loaded by scrolling.
  await setServer({ flows: { completed: 25 } });
  open('jobSearchList');
  await page.getByPlaceholder('请输入流程关键字').fill('的');
  await page.getByText('搜索', { exact: true }).click();
  await page.getByText('查看更多已办结').click();
  const flows = (await flowsIn('completed', 25)).map(({ taskTitle }) => taskTitle!);
  const last = page.getByRole('button', { name: flows.at(-1)! });
  await expect
    .poll(() => {
      // Scrolls every element, so the test need not know which one holds the list. It is repeated
      // until the last row exists, as each page that loads makes the list longer.
      for (const each of document.querySelectorAll('*')) each.scrollTo(0, 99999);
      return last.elements().length;
    })
    .toBe(1);
  const [found] = await serverLog('UserTask/Search');
  expect(found.query).toMatchObject({ count: '2', keyword: '的' });
  await last.click();
  await formShows(flows.at(-1)!);
  await button('下一条').click();
  await expect.poll(scene).toBe('searchMoreList');
  await setServer({ flows: {} });
});

test('a notice shows the form that it points to, and says when there is none', async () => {
  const [{ taskID, taskTitle }] = await flowsIn('notice');
  open('flowPushNotification', { id: taskID });
  await formShows(taskTitle!);
  await sees('待办提醒');
  pressBack();
  await standsStill();
  // An id that belongs to no flow has to end in a message instead of an empty form.
  open('flowPushNotification', { id: 'gone' });
  await sees('页面不存在');
});
