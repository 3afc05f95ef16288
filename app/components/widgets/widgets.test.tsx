import { show } from '@tests/kit/show';
import { createRef, useState } from 'react';
import { Text } from 'react-native';
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { TextInputRow } from '../form';
import { AutoGrowTextInput } from '../kit/AutoGrowTextInput';
import { AlphabetSectionList } from './AlphabetSectionList';
import { AutoExpandTextInput } from './AutoExpandTextInput';
import { DropDownMenu } from './DropDownMenu';
import { emojiText } from './emojiText';

function Field({ ends }: { ends: boolean }) {
  const [text, setText] = useState('');
  return <AutoGrowTextInput value={text} onChangeText={setText} blurOnSubmit={ends} />;
}

test.each([
  ['ab[em_1]cd', ['ab', 'face', 'cd']],
  ['[em_1][em_80]', ['', 'face', '', 'face', '']],
  ['[em_999]、[em_]、[EM_1]', ['', 'em_999', '、', 'em_', '、[EM_1]']],
  ['没有表情', ['没有表情']],
])('%s', (text, pieces) => {
  const found = emojiText()(text) as any[];
  expect(found.map((piece) => (typeof piece === 'string' ? piece : 'face'))).toEqual(pieces);
});

test('a face takes what the page says about it; what is no text gives none', () => {
  const [, face] = emojiText((_, at) => ({ testID: `face${at}` }))('[em_3]') as any[];
  expect(face.props.testID).toBe('face1');
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  expect(emojiText()(5)).toBe('');
  expect(warn).toHaveBeenCalledExactlyOnceWith('Need String!');
});

test.each([
  ['breaks the line', false, '一\n'],
  ['ends the input and leaves no break', true, '一'],
])('the return key %s', async (_, ends, expected) => {
  await show(<Field ends={ends} />);
  const field = page.getByRole('textbox');
  await field.click();
  await userEvent.keyboard('一{Enter}');
  await expect.poll(() => document.activeElement === field.element()).toBe(!ends);
  await expect.element(field).toHaveValue(expected);
});

test('a growing field keeps its text itself, or shows what its page says', async () => {
  const heard = vi.fn();
  const field = (text?: string) => (
    <AutoExpandTextInput text={text} leastHeight={36} maxLength={4} onChangeText={heard} />
  );
  await show(field());
  const input = page.getByRole('textbox');
  expect(input.element().clientHeight).toBe(36);
  await input.click();
  await userEvent.keyboard('一{Enter}二{Enter}三');
  await expect.element(input).toHaveValue('一\n二\n');
  expect(heard).toHaveBeenLastCalledWith('一\n二\n');
  expect(input.element().clientHeight).toBe(60);
  await show(field('答'));
  await expect.element(input).toHaveValue('答');
});

test('an input row reports trimmed text with its own name, grows with it, and ends on return', async () => {
  const reports: unknown[][] = [];
  const onChangeText = (...report: unknown[]) => reports.push(report);
  await show(
    <TextInputRow text="地址" multiline blurOnSubmit title="address" keys={2} onChangeText={onChangeText} />,
  );
  const field = page.getByPlaceholder('请设置 placeholder  属性');
  const height = () => field.element().clientHeight;
  const line = height();
  await field.click();
  await userEvent.keyboard('  岚峰 {Enter}');
  await expect.element(field).toHaveValue('岚峰 ');
  await expect.element(field).not.toHaveFocus();
  expect(reports.at(-1)).toEqual(['岚峰', 'address', 2]);
  await field.fill('很长的地址'.repeat(12));
  expect(height()).toBeGreaterThan(2 * line);
  expect(page.getByText('很长的地址').elements()).toHaveLength(1);
  await field.fill('短');
  expect(height()).toBe(line);

  const row = createRef<TextInputRow>();
  const open = vi.fn(() => row.current?.setValue(' 企业客户'));
  await show(
    <TextInputRow ref={row} text="客户类型" isTouchInput touchFun={open} onChangeText={onChangeText} />,
  );
  await page.getByRole('button', { name: '客户类型' }).click();
  expect(open).toHaveBeenCalledOnce();
  await expect.element(page.getByRole('textbox')).not.toHaveFocus();
  await expect.element(page.getByRole('textbox')).toHaveValue('企业客户');
  expect(reports.at(-1)?.[0]).toBe('企业客户');
  row.current?.setValue('个人客户', true);
  await expect.element(page.getByRole('textbox')).toHaveValue('个人客户');
  expect(reports.at(-1)?.[0]).toBe('企业客户');
});

function Chooser({ options }: { options: any[] }) {
  const [chosen, choose] = useState<any>();
  return (
    <>
      <DropDownMenu title={chosen?.cnName ?? chosen} data={options} setTableData={choose} />
      <Text testID="chosen">{JSON.stringify(chosen)}</Text>
    </>
  );
}

test('a drop-down hands over a label or the whole option, and closes beside it without a choice', async () => {
  await show(<Chooser options={[{ label: '销售额' }, { cnName: '回款率', code: 7 }]} />);
  await page.getByRole('button', { name: '标题' }).click();
  await page.getByText('销售额').click();
  await page.getByRole('button', { name: '销售额' }).click();
  await page.getByRole('option', { name: '回款率' }).click();
  await expect.element(page.getByTestId('chosen')).toHaveTextContent('{"cnName":"回款率","code":7}');
  await page.getByRole('button', { name: '回款率' }).click();
  await expect.element(page.getByRole('option', { selected: true })).toHaveTextContent('回款率');
  await page.getByTestId('drop-down-mask').click({ position: { x: 100, y: 600 } });
  await expect.element(page.getByRole('option').first()).not.toBeInTheDocument();
});

test('a letter brings its section up and shows itself large for a moment', async () => {
  const sections = [...'ABCDEFGHIJKLMNOP'].map((letter) => ({
    key: letter,
    pinYin: letter,
    data: Array.from({ length: 30 }, (_, at) => `${letter}${at}`),
  }));
  await show(
    <AlphabetSectionList
      sectionData={sections}
      sectionHeight={30}
      width={360}
      renderSectionHeader={({ section }) => <Text>{section.pinYin}组</Text>}
      renderItem={({ item }) => <Text style={{ height: 40 }}>{item}</Text>}
    />,
  );
  const letters = () => page.getByText('N', { exact: true }).elements().length;
  const seen = new Set<number>();
  const watch = new MutationObserver(() => seen.add(letters()));
  watch.observe(document.body, { childList: true, subtree: true });
  await page.getByRole('button', { name: 'N' }).click();
  await expect.poll(() => seen).toContain(2);
  watch.disconnect();
  const top = () => page.getByText('N组').query()?.getBoundingClientRect().top;
  await expect.poll(top).toBeCloseTo(30, 0);
  await expect.poll(letters).toBe(1);
});
