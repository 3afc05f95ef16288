import { plainName } from '@app/services/tools/plainName';
import { showScenes } from '@tests/scenes';
import { failNext } from '@tests/server';
import { press, sees } from '@tests/user';
import { expect, test, vi } from 'vitest';
import { faceEntryScenes } from './scenes';

test.each([
  ['v-ABC2（X部）', 'ABC'],
  ['周宇', '周宇'],
  ['s-李10(外包', '李0(外包'],
])('%s is called %s', (displayName, name) => expect(plainName(displayName)).toBe(name));

test('a portrait that was refused is taken again, and the gates know it then', async () => {
  await showScenes(faceEntryScenes);
  await failNext('rest/attenceInfo/hasUserRegister', { status: 500 });
  await press('采集人像并绑定');
  await sees('目前还不能获取到您是否采集了面部数据，请重试');
  await press('采集人像并绑定');
  await failNext('rest/attenceInfo/registerUserFace', { body: { state: false, message: '光线太暗' } });
  const picture = vi.spyOn(HTMLImageElement.prototype, 'naturalWidth', 'get').mockReturnValue(0);
  await press('开始采集');
  await sees('识别失败');
  picture.mockRestore();
  await press('确定');
  await sees('光线太暗，请重新采集');
  await press('好的');
  await sees('人像采集完成');
  await press('确定');
});
