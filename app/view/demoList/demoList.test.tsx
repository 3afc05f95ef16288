import { globals } from '@app/services/globals';
import { finger } from '@tests/kit/hand';
import { showScenes } from '@tests/scenes';
import { failNext, serverLog } from '@tests/server';
import { press, sees } from '@tests/user';
import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { demoListScenes, filterTrialScenes } from './scenes';

test('each trial opens from the list', async () => {
  await showScenes(demoListScenes);
  for (const [scene, text] of Object.entries({
    ...{ RecorderDemo: '语音备忘', VideoDemo: '测试Video', BaiduMapDemo: 'Welcome!', VEVTaskList: 'KPM' },
    ...{ AntdMobileDemo: 'Limited time', MarloDemo: '小一条', CalvexDemo: '项目定制大按钮' },
    ...{ OCRDemo: '[CAPTURE]', CropDemo: '旋转', ImageUtil: '锐化', DocViewDemo: '测试pdf.pdf' },
    AnimateDemo: '流程审批 h:40',
  })) {
    await press(scene);
    await sees(text);
    globals.myActions.pop();
    await expect.poll(() => globals.myActions.currentScene).toBe('DemoList');
  }
});

test('a pull-down that fails leaves no rows', async () => {
  await showScenes(demoListScenes.filter(({ key }) => key === 'VEVTaskList'));
  await sees('压缩锐化');
  await failNext('UserTask/GetUserTask', { status: 500 });
  await finger.drag(page.getByText('图表简例').element(), { dy: 250, rest: 100 });
  await expect.element(page.getByText('图表简例')).not.toBeInTheDocument();
  expect((await serverLog('UserTask/GetUserTask')).map(({ query }) => query)).toEqual([
    { pageIndex: '0', pageSize: '10', type: 'completed' },
  ]);
});

test('the filter tells the city that was chosen last and the time that was tapped before', async () => {
  const told = vi.spyOn(console, 'log').mockImplementation(() => {});
  await showScenes(filterTrialScenes);
  await press('项目');
  await press('一昼夜2');
  await press('北京');
  await press('确认');
  const time = { time: '一昼夜2' };
  expect(told.mock.calls[1][0]).toMatchObject({ city: '北京', project: { name: '项目2' }, time });
  await press('时间');
  await press('确认');
  expect(told.mock.calls[4][0]).toEqual(['2019年', '6月']);
  told.mockRestore();
});
