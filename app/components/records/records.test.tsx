import { show } from '@tests/kit/show';
import { View } from 'react-native';
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { type RecordFileEntry, RecordView, section } from '.';

interface Repair {
  plan?: { name?: string; days?: number; isUrgent?: boolean; files?: RecordFileEntry[] };
  builders?: { name: string }[];
  visits?: { name: string }[];
}

const sections = [
  section<Repair, NonNullable<Repair['plan']>>('方案', ({ plan }) => plan, [
    { label: '名称', value: 'name' },
    { label: '工期', value: ({ days }) => days && `${days}天` },
    { label: '加急', value: 'isUrgent', isShown: ({ isUrgent }) => isUrgent !== undefined },
    { label: '附件', value: 'files', kind: 'files' },
  ]),
  section<Repair, { name: string }>(
    '施工方',
    ({ builders }) => builders ?? [],
    [{ label: '单位', value: 'name' }],
    '暂无内容',
  ),
  section<Repair, { name: string }>('回访', ({ visits }) => visits ?? [], [{ label: '人员', value: 'name' }]),
];

const textOf = async (data: Repair) => {
  await show(
    <View testID="record">
      <RecordView data={data} sections={sections} />
    </View>,
  );
  const record = page.getByTestId('record').element();
  return [...record.querySelectorAll('[dir=auto]')].map(({ textContent }) => textContent);
};

test('a record shows what is there, two dashes for what is not, and a block for each entry', async () => {
  expect(await textOf({})).toEqual(['方案', '名称', '--', '工期', '--', '附件', '--', '施工方', '暂无内容']);
  const plan = { name: '防水', days: 3, isUrgent: false, files: [{ fileName: '图纸.pdf', path: '/a' }] };
  expect(
    await textOf({ plan, builders: [{ name: '甲' }, { name: '乙' }], visits: [{ name: '丙' }] }),
  ).toEqual('方案 名称 防水 工期 3天 加急 -- 附件 图纸.pdf 施工方 单位 甲 单位 乙 回访 人员 丙'.split(' '));
});
