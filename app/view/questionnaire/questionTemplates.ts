import type { OptionRecord, QuestionRecord } from './records';

const question = {
  required: false,
  unconditionalJMP: false,
  unconditionalJMPTo: 0,
  related: false,
  relevanceQuestion: null,
  whetherSelect: 'choice',
  logicOption: 'false',
  hasReminder: false,
  reminder: '',
  optionJMP: false,
  optionProportion: 'arrangeOne' as string | null,
  standingMinTime: null,
  standingMaxTime: null,
  pageIndex: null,
  pollNumber: false,
  percentage: false,
  score: 5,
  titleWidth: null,
  titleAllWidth: null,
  rightTitleWidth: null,
  category: null,
  selectivity: null as string | null,
  atLeast: null as number | null,
  atMost: null as number | null,
  minValue: null,
  maxValue: null,
  minValueShow: null,
  maxValueShow: null,
  questionForm: 'choiceQuestion',
  likertPattern: null,
  questionnaireCode: '06f145e9-ff6b-4a6f-a233-73a4b97e2587',
  title: '',
};

const inWords = { optionProportion: null, score: 0, questionForm: 'nonselective' };

const option = {
  isCorrect: false,
  theAnswer: null,
  files: null,
  extensionDetail: null,
  fileMax: 0,
  questionCode: '',
  title: '' as string | null,
  optionJMPTo: 0 as number | null,
  alloweFillIn: false,
  requiredFillIn: false,
  isDefault: false,
  reminder: '' as string | null,
  isMutual: false,
  score: null,
  noRecord: false,
  underline: false,
  alloweRepetition: false,
  required: false,
  notRepeat: false,
  isDefauleUnderLinestyle: false,
  isDefauleValue: false,
  isContainsAnswer: false,
  height: null,
  width: null,
  defaultContent: null,
  maxNum: null,
  minNum: null,
  rightTitle: null,
  titleWidth: null,
  validate: null,
  rightInputWidth: null,
  optionProportionHeight: null as string | null,
  optionProportionWidth: null as string | null,
  underlineStyle: null as string | null,
  minNumber: 0,
  maxNumber: 0,
};

const twoOptions = [
  { ...option, sortNo: 0 },
  { ...option, sortNo: 1 },
];

interface QuestionTemplate {
  questionModal: Omit<QuestionRecord, 'options'>;
  optionsModal: readonly OptionRecord[];
}

/** What the questions begin with that are written on the phone, in the order in which they are offered. */
export const questionModals: readonly QuestionTemplate[] = [
  {
    questionModal: {
      ...question,
      selectivity: 'single',
      sortNo: 1,
      no: 1,
      code: '5467793c-0f8a-4468-9ac8-8bde54ef8ebf',
      questionType: '单选题',
      editing: false,
    },
    optionsModal: twoOptions,
  },
  {
    questionModal: {
      ...question,
      selectivity: 'multiple',
      atLeast: 1,
      atMost: 2,
      sortNo: 2,
      no: 2,
      code: '1a1c9615-b387-4ad9-a266-b6559af80354',
      questionType: '多选题',
      editing: false,
    },
    optionsModal: twoOptions,
  },
  {
    questionModal: {
      ...question,
      ...inWords,
      sortNo: 3,
      no: 3,
      code: '1fc50714-226e-4e77-bd6e-041bbafc7bc8',
      questionType: '单项填空',
      editing: false,
    },
    optionsModal: [
      {
        ...option,
        title: null,
        optionJMPTo: null,
        reminder: null,
        optionProportionHeight: 'oneline',
        optionProportionWidth: 'defaultwidth',
        underlineStyle: 'underlinestyle',
        sortNo: 0,
      },
    ],
  },
];

/** Every questionnaire begins with a page. */
export const firstQuestion: QuestionRecord = {
  ...question,
  ...inWords,
  sortNo: 0,
  no: 1,
  questionnaireCode: '9a30f3e0-29de-4489-9ad7-14eb9c0c1505',
  code: '42f669bd-0e53-47b7-a890-ce4d36d6b03f',
  questionType: '分页',
  isRelevanceQuestion: false,
  unconditionalSkipClass: false,
  options: [],
};
