import { stringsOf } from '@app/services/strings';
import { numerals } from '@app/services/strings/numerals';
import { color } from '@app/services/theme';
import { generalTools } from '@app/services/tools/generalTools';
import { type Key, memo, type ReactNode } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { confirmed } from '../base/basicUtils';
import { ValueLine } from '../form';
import { DividerLine, PickerField } from '../formRow';
import { Images } from '../images';
import { AutoGrowTextInput } from '../kit/AutoGrowTextInput';
import { DragHandle } from '../kit/DragHandle';
import { Image } from '../kit/Image';
import { Sortable } from '../kit/Sortable';
import { AnswerHint } from './AnswerBox';

const LONGEST_TITLE = 50;
const LONGEST_OPTION = 30;

/** What a card shows of a question, whatever the feature calls it. */
export interface QuestionLook {
  number: number;
  title: string;
  /** Absent: it is answered in words, or by what `answer` shows. */
  options?: readonly OptionLook[];
  answer?: ReactNode;
  /** Stands under an option that whoever chooses it writes a text for. */
  fillNote?: string;
  /** Of a question with several answers: how many at most and at least. */
  most?: Bound;
  least?: Bound;
}

interface OptionLook {
  key: Key;
  name: string;
  isFill?: boolean;
}

interface Bound {
  value?: number;
  /** What the wheel offers, and where it opens. */
  choices: readonly number[];
  opensAt?: number;
}

export type QuestionEdit =
  | { kind: 'title' | 'most' | 'least'; value: string | number }
  | { kind: 'option'; at: number; name: string }
  | { kind: 'add'; isFill: boolean }
  | { kind: 'takeOut'; at: number }
  /** The keys of the options as they now stand. */
  | { kind: 'order'; keys: readonly string[] }
  | { kind: 'delete' };

interface QuestionCardProps<Q> {
  question: Q;
  look: (question: Q) => QuestionLook;
  /** What an edit means is the feature's own. */
  edit: (question: Q, edit: QuestionEdit) => void;
  /** Shown, and not to be changed. */
  isFixed?: boolean;
  /** The options can be dragged into another order. */
  isSortable?: boolean;
}

const numeralTexts = Object.values(numerals);

interface WordsProps {
  label: string;
  value: string;
  hint: string;
  longest: number;
  isFixed?: boolean;
  onChange: (text: string) => void;
}

/** One paragraph that is as high as its text. */
function Words({ label, value, hint, longest, isFixed, onChange }: WordsProps) {
  const { wordsLimit1, wordsLimit2 } = stringsOf('questionnaire');
  return (
    <AutoGrowTextInput
      aria-label={label}
      value={value}
      placeholder={`${hint}${wordsLimit1}${longest}${wordsLimit2}`}
      maxLength={longest}
      editable={!isFixed}
      returnKeyType="done"
      blurOnSubmit
      onChangeText={(text) => onChange(text.replace(/\s*\n\s*/g, ' '))}
      style={styles.words}
    />
  );
}

function Card<Q>({ question, look, edit, isFixed, isSortable }: QuestionCardProps<Q>) {
  const texts = stringsOf('questionnaire');
  const { number, title, options, answer, fillNote, most, least } = look(question);
  const change = (made: QuestionEdit) => edit(question, made);
  const remove = async () => {
    if (await confirmed(texts.contentDeleteText, { title: texts.Prompt })) change({ kind: 'delete' });
  };
  const bound = (kind: 'most' | 'least', label: string, { value, choices, opensAt = value }: Bound) => {
    const line = <ValueLine label={label} text={`${value ?? ''}${texts.item}`} isRight hasArrow={!isFixed} />;
    if (isFixed) return line;
    return (
      <PickerField
        title={label}
        okText={texts.finish}
        cols={1}
        data={choices.map((choice) => ({ value: choice, label: `${choice}` }))}
        value={opensAt === undefined ? undefined : [opensAt]}
        onOk={([chosen]) => change({ kind, value: Number(chosen) })}
      >
        {line}
      </PickerField>
    );
  };
  const option = ({ key, name, isFill }: OptionLook, at: number) => {
    const letter = generalTools.numberToChar(at + 1) ?? '';
    return (
      <View key={key} style={styles.ground}>
        <View style={[styles.line, styles.option]}>
          <Text style={styles.number}>{`${letter}.`}</Text>
          <Words
            label={`第${number}题选项${letter}`}
            value={name}
            hint={isFill ? '其他' : `${texts.inputBallotItem}${numeralTexts[at] ?? ''}`}
            longest={LONGEST_OPTION}
            isFixed={isFixed}
            onChange={(text) => change({ kind: 'option', at, name: text })}
          />
          {!isFixed && isSortable && (
            <DragHandle style={styles.handle}>
              <Image source={Images.covidSort.source} style={styles.icon} />
            </DragHandle>
          )}
          {!isFixed && (
            <TouchableOpacity
              role="button"
              aria-label={`删除第${number}题选项${letter}`}
              hitSlop={10}
              onPress={() => change({ kind: 'takeOut', at })}
            >
              <Image source={Images.ballot_deleteLine.source} style={styles.icon} />
            </TouchableOpacity>
          )}
        </View>
        {isFill && fillNote && <Text style={styles.note}>{fillNote}</Text>}
        <DividerLine style={styles.indented} />
      </View>
    );
  };
  return (
    <View style={styles.card}>
      <View style={styles.line}>
        <Text style={[styles.number, styles.strong]}>{`${number}.`}</Text>
        <Words
          label={`第${number}题`}
          value={title}
          hint={texts.inputBallotTitle}
          longest={LONGEST_TITLE}
          isFixed={isFixed}
          onChange={(value) => change({ kind: 'title', value })}
        />
        {!isFixed && (
          <TouchableOpacity role="button" aria-label={`删除第${number}题`} hitSlop={10} onPress={remove}>
            <Image source={Images.ballot_trash.source} style={styles.icon} />
          </TouchableOpacity>
        )}
      </View>
      <DividerLine />
      {options && isSortable && !isFixed ? (
        <Sortable
          byHandle
          data={options}
          keyOf={({ key }) => `${key}`}
          renderRow={({ item, index }) => option(item, index)}
          onRelease={(_, keys) => change({ kind: 'order', keys })}
        />
      ) : (
        options?.map(option)
      )}
      {options && !isFixed && (
        <View style={styles.additions}>
          <Addition title={texts.addItem} onPress={() => change({ kind: 'add', isFill: false })} />
          <Addition title={texts.addBlank} onPress={() => change({ kind: 'add', isFill: true })} />
        </View>
      )}
      {most && (
        <>
          <DividerLine />
          {bound('most', texts.maxItem, most)}
        </>
      )}
      {least && (
        <>
          <DividerLine />
          {bound('least', texts.minItem, least)}
        </>
      )}
      {!options && (
        <View style={styles.answer}>{answer ?? <AnswerHint text="回答:用户填写，最多200字" />}</View>
      )}
    </View>
  );
}

const Addition = ({ title, onPress }: { title: string; onPress: () => void }) => (
  <TouchableOpacity role="button" hitSlop={6} onPress={onPress}>
    <Text style={styles.addition}>{title}</Text>
  </TouchableOpacity>
);

/** A question that is being written. It is drawn again only when it has changed. */
export const QuestionCard = memo(Card) as typeof Card;

const styles = StyleSheet.create({
  card: { marginBottom: 10, backgroundColor: color.container },
  line: {
    minHeight: 48,
    paddingHorizontal: 16,
    paddingVertical: 10,
    flexDirection: 'row',
    alignItems: 'flex-start',
    gap: 8,
  },
  option: { paddingLeft: 32 },
  number: { fontSize: 15, lineHeight: 22, color: color.textPrimary },
  strong: { fontWeight: '600' },
  words: { flex: 1, minWidth: 0, fontSize: 15, lineHeight: 22 },
  icon: { width: 20, height: 20 },
  indented: { marginLeft: 32 },
  ground: { backgroundColor: color.container },
  handle: { marginVertical: -10, paddingVertical: 10, paddingHorizontal: 6 },
  note: {
    marginTop: -4,
    marginLeft: 56,
    marginBottom: 10,
    fontSize: 13,
    lineHeight: 18,
    color: color.textSecondary,
  },
  additions: {
    paddingHorizontal: 32,
    paddingVertical: 8,
    flexDirection: 'row',
    flexWrap: 'wrap',
    columnGap: 24,
  },
  addition: { fontSize: 14, lineHeight: 32, color: color.primary },
  answer: { paddingTop: 12 },
});
