import { expect, test } from 'vitest';
import { answerText } from './answer/answerText';
import { answerable, chosen, entriesOf, missingIn, withEntries, withJumps } from './answers';
import { type OptionRecord, plain, type QuestionRecord } from './records';
import { resultOf } from './results/statistics';

type Answer = OptionRecord['answerOption'];

const options = (...answers: Answer[]): OptionRecord[] =>
  answers.map((answerOption, sortNo) => ({ sortNo, answerOption }));
const single = (...answers: Answer[]): QuestionRecord => ({
  questionType: '单选题',
  options: options(...answers),
});
const multiple = (atLeast: number, atMost: number, ...answers: Answer[]): QuestionRecord => ({
  ...single(...answers),
  questionType: '多选题',
  no: 4,
  atLeast,
  atMost,
});
const leadsTo = (...targets: number[]): QuestionRecord => ({
  questionType: '单选题',
  optionJMP: true,
  options: targets.map((optionJMPTo) => ({ optionJMPTo, answerOption: true })),
});
const others = (count: number) => Array.from({ length: count }, () => single(false));
const page: QuestionRecord = { questionType: '分页' };

test.each<[string, QuestionRecord[], number[]]>([
  ['an option leads on', [leadsTo(4), ...others(4)], [1, 2]],
  ['page breaks are not counted, and skipped with the rest', [leadsTo(4), page, ...others(4)], [1, 2, 3]],
  ['the farthest of several targets counts', [leadsTo(3, 5, 0), ...others(5)], [1, 2, 3]],
  ['a skipped question leads nowhere', [leadsTo(3), leadsTo(6), ...others(5)], [1]],
  ['a target before the question leaves out all that follow', [single(), leadsTo(1), ...others(2)], [2, 3]],
  ['a number without a question leads nowhere', [leadsTo(9), ...others(2)], []],
  [
    'any answer leads on, and a slider at 0 is none',
    [
      { questionType: '滚动条', unconditionalJMP: true, unconditionalJMPTo: 3, options: options(0) },
      { questionType: '单项填空', unconditionalJMP: true, unconditionalJMPTo: 4, options: options('好') },
      ...others(3),
    ],
    [2],
  ],
])('%s', (_, questions, skipped) => {
  const after = withJumps(questions);
  expect(after.flatMap(({ jumped }, at) => (jumped ? [at] : []))).toEqual(skipped);
  // Rows whose question stays the same are not drawn again.
  expect(withJumps(after).every((question, at) => question === after[at])).toBe(true);
});

test.each<[QuestionRecord, number, unknown[] | string]>([
  [single(true, false), 1, [false, true]],
  [multiple(1, 2, true, false, false), 1, [true, true, false]],
  [multiple(1, 2, true, true, false), 1, [true, false, false]],
  [multiple(1, 2, true, true, false), 2, '最多选2项'],
  [{ questionType: '量表题', options: options(false, false, true) }, 1, [true, true, false]],
  [{ questionType: '滚动条', options: options(0) }, 73, [73]],
])('%j after a choice of %d: %j', (question, value, expected) => {
  const after = chosen(question, value);
  expect(typeof after === 'string' ? after : after.options?.map(({ answerOption }) => answerOption)).toEqual(
    expected,
  );
});

test.each<[QuestionRecord, string | undefined]>([
  [single(false), '单选题未填写'],
  [{ ...single(false), questionType: '投票单选题' }, '投票单选题未填写'],
  [{ questionType: '单项填空', options: options('') }, '单项填空未填写'],
  [multiple(2, 3, true, false, false), '第4题多选题至少选2项'],
  [{ ...single(false), jumped: true }, undefined],
  [{ questionType: '矩阵题' }, undefined],
  [{ questionType: '量表题', options: options(false) }, undefined],
])('%j lacks: %s', (question, missing) => expect(missingIn(question)).toBe(missing));

test('a question that comes without bounds or options can be answered, and its answer is kept', () => {
  expect(answerable({ ...multiple(0, 0, false, false), jumped: true })).toMatchObject({
    atLeast: 1,
    atMost: 2,
    jumped: false,
  });
  const slider = answerable({ questionType: '滚动条', code: 'q7' });
  expect(slider.options).toEqual([{ questionCode: 'q7', answerOption: 0 }]);
  const fresh = [single(false, false), slider];
  const answers = [{ ...single(false, true) }, chosen(slider, 40) as QuestionRecord];
  answers[0].options = answers[0].options!.map((option) => ({ ...option, optionGapFilling: '茶' }));
  expect(withEntries(fresh, JSON.parse(JSON.stringify(entriesOf(answers))))).toEqual(answers);
  // The questionnaire was changed meanwhile.
  expect(withEntries([single(false), slider], entriesOf(answers))[0]).toEqual(single(false));
});

const selected = [
  { sortNO: 0, answer: '满意' },
  { sortNO: 3, answer: '快' },
];
test.each([
  [{ selected: selected.slice(0, 1) }, '我的回答为: 【A】 满意'],
  [{ selected, isJumped: true }, '我的回答为: \n【A】 满意\n【D】 快'],
  [{ selected, questionType: '量表题' }, '我的回答为: 【D】 快'],
  [{ yourAnswer: '茶|咖啡', selected: [] }, '我的回答为: \n茶\n咖啡'],
  [{ yourAnswer: '茶', isJumped: true }, '此题未作答'],
  [{ yourAnswer: '' }, '此题未作答'],
])('answer sheet %j: %s', (answer, text) => expect(answerText(answer)).toBe(text));

test('texts of a computer, and the numbers beside an option', () => {
  expect(plain('<p class="a">食堂&nbsp;<b>满意度</b></p>')).toBe('食堂 满意度');
  expect(resultOf({ code: 'a', title: '好', answerAmount: 2, answerRate: 33.333 }, 1)).toMatchObject({
    label: 'B.\u00A0\u00A0好',
    votes: '2\u00A0票',
    share: '33.33%',
  });
  const beside = {
    code: 'b',
    isFill: true,
    castCount: 3,
    sort: 4,
    name: '其他',
    percentage: 1,
    answerRate: 100,
  };
  expect(resultOf(beside, 0)).toMatchObject({
    label: '4.\u00A0\u00A0其他',
    share: '100%',
    texts: 3,
    rate: 100,
  });
  expect(resultOf({ ...beside, castCount: 0, title: '其他' }, 0)).toMatchObject({
    label: 'A.\u00A0\u00A0其他',
  });
});
