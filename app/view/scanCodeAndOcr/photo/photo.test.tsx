/*
 * Walks through photographing cards, contracts, invoices and plain texts in a real browser, from
 * the camera to the form, page or file that comes of it. Camera, permissions and system calls are
 * answered by controls, and requests by a test server whose next answer can be made to fail and
 * whose log can be read. Before each test the controls are reset, the scenes shown anew and the
 * log cleared. Most tests draw a photo, take it through the camera, confirm it and then check what
 * the user or the asking scene gets.
 */
import type { ScanRequest } from '@app/components/scanner/records';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { externalScenes } from '@app/view/addressBook/external/scenes';
import { businessControls } from '@phone/business/controls';
import { phoneControls } from '@phone/controls';
import { showScenes } from '@tests/scenes';
import { clearServerLog, failNext, serverLog } from '@tests/server';
import { toDataURL } from 'qrcode';
import { beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { scanCodeAndOcrScenes } from '../scenes';
import { contactOfWords, mediaContactOf } from './replies';

/**
 * Matching is exact, so a label does not match inside a longer text, and the last match is taken
 * where a label occurs several times.
 */
const text = (words: string | RegExp) => page.getByText(words, { exact: true }).last();
const sees = (words: string | RegExp) => expect.element(text(words)).toBeVisible();
const press = (words: string) => text(words).click();
const scene = () => globals.myActions.currentScene;
const service = 'rest/2.0/ocr/v1';

/** A photo of a sheet of paper with a code on it, in which nobody should read letters. */
async function photoOf(...lines: string[]) {
  // The lines start at x 60 and y 90, 70 apart, so a third one sits at 90 + 140 = 230. The code
  // covers x 620 to 840, which leaves it whole on the 900 wide sheet; long lines would run into
  // it.
  const canvas = new OffscreenCanvas(900, 500);
  const context = canvas.getContext('2d')!;
  context.fillStyle = '#ffffff';
  context.fillRect(0, 0, 900, 500);
  context.fillStyle = '#222222';
  context.font = '32px sans-serif';
  for (const [at, line] of lines.entries()) context.fillText(line, 60, 90 + 70 * at);
  // The code comes as a data address, and fetching that yields the blob from which a bitmap can be
  // made.
  const code = await fetch(
    await toDataURL('BEGIN:VCARD\nN:陈思远\nTEL:13910246680\nEND:VCARD', { width: 220 }),
  );
  context.drawImage(await createImageBitmap(await code.blob()), 620, 60);
  return canvas.convertToBlob({ type: 'image/jpeg' });
}

const card = () => photoOf('陈思远', '手机: 139 1024 6680', '邮箱: chen@example.com');

/** Opens the camera for whoever asks, and photographs. */
async function photograph(mode: string, photo: Blob, request?: ScanRequest) {
  // The camera's answer has to be in place before the button is pressed. Without a request the
  // camera must already be open, as when a contact list has led to it.
  phoneControls.camera.answer([photo]);
  if (request) globals.myActions.jump('ScanCodeOCRPage', request);
  await press(mode);
  await page.getByRole('button', { name: '拍照' }).click();
  // Callers go on to press a button of the next step, so this waits until that step is visible.
  await sees('旋转');
}

beforeEach(async () => {
  phoneControls.reset();
  businessControls.reset();
  phoneControls.permissions.camera.answer('authorized');
  await showScenes([...externalScenes, ...scanCodeAndOcrScenes]);
  // Clearing comes last, so that requests made while the scenes open are not in the log a test
  // reads.
  await clearServerLog();
});

test('a card is taken over with all its numbers, also for the form of media contacts', () => {
  const words = {
    ...{ NAME: ['陈思远', '陈'], TITLE: ['经理'], MOBILE: ['139', ''], TEL: ['139', '0571'], FAX: ['0572'] },
    ...{ EMAIL: ['', 'chen@example.com'], ADDR: ['江南大道'] },
  };
  const contact = contactOfWords(words, '/card.jpg');
  // The phones run in the order MOBILE, FAX, TEL: the empty text drops out, while the repeated 139
  // stays. The single phone is the first TEL, not the first MOBILE.
  expect(contact).toMatchObject({
    ...{ name: '陈思远', phones: ['139', '0572', '139', '0571'], phone: '139', emails: ['chen@example.com'] },
    ...{ company: '', position: '', address: '江南大道', photo: '/card.jpg', type: true },
  });
  const media = { name: '陈思远', phone: '139', officeAddress: '江南大道', homeAddress: '', mediaName: '' };
  // Here the phone is the first of all phones, which comes from MOBILE. Without any words it falls
  // back to an empty text.
  expect(mediaContactOf(contact)).toEqual({ ...media, type: true });
  expect(mediaContactOf(contactOfWords({}, ''))).toMatchObject({ name: '', phone: '' });
});

test('a card is photographed from the list of contacts and fills the form of a new one', async () => {
  await page.getByRole('button', { name: '添加联系人' }).click();
  await press('扫描/扫码添加');
  await photograph('名片', await card());
  // The first try gets a 502. The photo must survive that, because the second press of the same
  // button reads it again without a new photograph.
  await failNext(`${service}/business_card`, { status: 502, body: { error: 'Bad gateway' } });
  await press('确定');
  await sees('识别失败，请重试');
  await press('确定');
  await expect.element(page.getByPlaceholder('请输入姓名')).toHaveValue('陈思远');
  await expect.element(page.getByPlaceholder('请输入手机号')).toHaveValue('13910246680');
  // The gap in the pattern skips the try that failed; the third request is the repeat, made
  // without asking for another token.
  const [token, , question] = (await serverLog()).filter(({ hostKey }) => hostKey === 'TextRecognition');
  expect([token.path, question.path]).toEqual(['oauth/2.0/token', `${service}/business_card`]);
  // A JPEG begins with the bytes FF D8 FF, which are /9j/ in base64, so this also proves that no
  // data address prefix is sent.
  expect(question.body).toEqual({ image: expect.stringMatching(/^\/9j\//), accuracy: 'high' });
  expect(question.headers.authorization).toBeUndefined();
});

test('whoever asks gets the card, or the words of a contract, and is in front again', async () => {
  const callback = vi.fn();
  await photograph('名片', await card(), { scenes: 'createrContact', sourceType: true, callback });
  await press('确定');
  await expect.poll(scene).toBe('externalContact');
  // Both arrays must match in length, so this also checks that the callback ran once and with a
  // single argument.
  expect(callback.mock.calls).toMatchObject([[{ name: '陈思远', type: true, completeType: true }]]);

  const contract = await photoOf('钱江新城', '施工合同');
  await photograph('转文字', contract, { scenes: 'kPIContract', callback });
  await failNext(`${service}/general_basic`, { status: 500, kind: 'empty' });
  await press('确定');
  await sees('未识别出相关信息，请重新拍摄');
  await press('确定');
  await expect.poll(scene).toBe('externalContact');
  // The two lines of the contract arrive joined, with nothing between them.
  expect(callback).toHaveBeenLastCalledWith('钱江新城施工合同');
});

test('without anybody who asks, cards and invoices have pages of their own', async () => {
  await photograph('名片', await card(), {});
  await press('确定');
  await sees('查看名片');
  await sees('chen@example.com');
  globals.myActions.jump('InvoiceResult', {
    data: { words_result: { InvoiceNum: '08812345', CheckCode: '', CommodityName: [] } },
  });
  await sees('08812345');
  // Neither an empty CheckCode nor an absent InvoiceType may leave a label behind. This looks at
  // once without waiting, so the number must have been seen before.
  expect(page.getByText(/^(校验码|类型)$/).elements()).toEqual([]);
  globals.myActions.jump('InvoiceResult', { data: { error_code: 4 } });
  await sees('未识别出相关信息，请重新拍摄');
});

test('a text is read and corrected, or sent as a PDF', async () => {
  await photograph('转文字', await photoOf('安全巡检的通知', '电话 0571-88001234'), {});
  await press('确定');
  await press('OCR识别');
  const field = page.getByRole('textbox', { name: '识别结果' });
  // Unlike the words of a contract, each line here ends with a line break, the last one too.
  await expect.element(field).toHaveValue('安全巡检的通知\n电话 0571-88001234\n');
  await field.fill('巡检');
  await expect.element(field).toHaveValue('巡检');
  // Leaves the result, since the PDF is made from the page below it.
  globals.myActions.pop();

  // What the service answers is no picture: the photo goes as it was taken.
  await failNext('FileService/api/images/post', { kind: 'page' });
  await press('存为PDF');
  await sees('保存至');
  businessControls.share.answer(undefined);
  await press('邮箱');
  await press('微信');
  await expect.poll(() => phoneControls.systemCalls.length).toBeGreaterThan(1);
  // The calls come in the order of the presses, mail before chat, and both must point to the same
  // file.
  const [mail, chat] = phoneControls.systemCalls.slice(-2).map(({ value }) => value as any);
  expect(chat).toMatchObject({ type: 'file', filePath: mail.attachment.path, fileExtension: 'pdf' });
  const file = await (await host.files.readBlob(mail.attachment.path)).text();
  // The s flag lets the dots run across line breaks, from the header of the PDF over its image to
  // the end mark.
  expect(file).toMatch(/^%PDF.*\/Subtype \/Image.*%%EOF/s);
  const [sent] = await serverLog('FileService/api/images/post');
  expect([sent.files, sent.headers.authorization]).toEqual([
    ['image.png'],
    expect.stringMatching(/^secret:/),
  ]);
});
