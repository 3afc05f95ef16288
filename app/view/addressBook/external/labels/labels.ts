/** Groups external contacts. Not the label of colleagues. */
export interface ContactLabelEntry {
  /** Absent on those that everybody has. */
  code?: string;
  name: string;
  labelType?: number;
  /** One that everybody has. */
  default?: boolean;
}

export const fixedLabels: readonly ContactLabelEntry[] = ['客户', '供应商', '合作方'].map((name) => ({
  name,
  labelType: 1,
  default: true,
}));

/** The labels of one contact, and what else there is to choose. */
export interface LabelChoice {
  chosen: readonly ContactLabelEntry[];
  fixed: readonly ContactLabelEntry[];
  own: readonly ContactLabelEntry[];
}

export const namesIn = (label = '') => [...new Set(label.split(',').filter(Boolean))];

/** Before the own labels are known, and when they cannot be had. */
export const choiceOf = (label?: string): LabelChoice => ({
  chosen: namesIn(label).map((name) => ({ name })),
  fixed: fixedLabels,
  own: [],
});

/** Names that no label has any longer are dropped. */
export function sortedChoice(names: readonly string[], labels: readonly ContactLabelEntry[]): LabelChoice {
  const isChosen = ({ name }: ContactLabelEntry) => names.includes(name);
  const isOther = (label: ContactLabelEntry) => !isChosen(label);
  const chosenFixed = names.flatMap((name) => fixedLabels.find((label) => label.name === name) ?? []);
  return {
    chosen: [...labels.filter(isChosen), ...chosenFixed],
    fixed: fixedLabels.filter(isOther),
    own: labels.filter(isOther),
  };
}

const without = (labels: readonly ContactLabelEntry[], label: ContactLabelEntry) =>
  labels.filter((each) => each !== label);

export const withLabel = ({ chosen, fixed, own }: LabelChoice, label: ContactLabelEntry): LabelChoice => ({
  chosen: [...chosen, label],
  fixed: without(fixed, label),
  own: without(own, label),
});

/** A new label of a name that stands there already is that one. */
export const labelNamed = ({ chosen, fixed, own }: LabelChoice, name: string) =>
  [...chosen, ...fixed, ...own].find((label) => label.name === name);

/** What was taken out can be chosen again, after the others of its kind. */
export function withoutLabel({ chosen, fixed, own }: LabelChoice, label: ContactLabelEntry): LabelChoice {
  const rest = { chosen: without(chosen, label), fixed, own };
  if ([...fixed, ...own].some(({ name }) => name === label.name)) return rest;
  return label.default ? { ...rest, fixed: [...fixed, label] } : { ...rest, own: [...own, label] };
}

export const joined = (labels: readonly ContactLabelEntry[]) =>
  [...new Set(labels.map(({ name }) => name))].join(',');

const LONGEST = 10;

/** What is wrong with the name of a new label. */
export function nameProblem(name: string) {
  if (!name) return '请输入标签名称';
  if (name.length > LONGEST) return '您输入的名称太长';
  // Names are stored in one text, between commas.
  return name.includes(',') ? '标签名称不能包含逗号' : undefined;
}
