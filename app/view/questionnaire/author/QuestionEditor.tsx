import { DividerLine } from '@app/components/formRow';
import { AutoGrowTextInput } from '@app/components/kit/AutoGrowTextInput';
import { PullScrollView } from '@app/components/kit/PullScrollView';
import { AddQuestion } from '@app/components/questions/AddQuestion';
import { QuestionCard, type QuestionEdit } from '@app/components/questions/QuestionCard';
import { MainButton } from '@app/components/widgets/MainButton';
import { services } from '@app/services/registry';
import { stringsOf } from '@app/services/strings';
import { color } from '@app/services/theme';
import { useCallback, useRef } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import type { QuestionRecord } from '../records';
import { edited, keyOf, lookOf, newQuestion, numbered, problemIn } from './questions';
import type { StepProps } from './step';

const LONGEST_TITLE = 20;
const LONGEST_SUMMARY = 50;

/** Title, introduction and questions. */
export function QuestionEditor({ draft, change, goTo }: StepProps) {
  const texts = stringsOf('questionnaire');
  const { title = '', summary, questions } = draft;
  const latest = useRef(questions);
  latest.current = questions;
  const scroller = useRef<PullScrollView>(null);
  const limit = (most: number) => `${texts.wordsLimit1}${most}${texts.wordsLimit2}`;

  const edit = useCallback(
    (question: QuestionRecord, made: QuestionEdit) => {
      const after = edited(question, made);
      if (typeof after === 'string') return services.utils.showMessage(after);
      const isMeant = (each: QuestionRecord) => keyOf(each) === keyOf(question);
      change({
        questions: numbered(
          made.kind === 'delete'
            ? latest.current.filter((each) => !isMeant(each))
            : latest.current.map((each) => (isMeant(each) ? after : each)),
        ),
      });
    },
    [change],
  );

  const show = (at: number | undefined, block: ScrollLogicalPosition) =>
    scroller.current
      ?.getScrollableNode()
      .querySelector(`[id="question${at}"]`)
      ?.scrollIntoView({ block, behavior: 'smooth' });

  const add = (kind: number) => {
    change({ questions: numbered([...questions, newQuestion(kind)]) });
    // Drawn by then.
    requestAnimationFrame(() => show(questions.length, 'nearest'));
  };

  const next = () => {
    const problem = problemIn(draft);
    if (!problem) return goTo(2);
    services.utils.showMessage(problem.text);
    show(problem.at, 'center');
  };

  return (
    <PullScrollView ref={scroller} style={styles.page} keyboardShouldPersistTaps="handled">
      <View style={styles.head}>
        <TextInput
          aria-label="问卷名称"
          value={title}
          maxLength={LONGEST_TITLE}
          placeholder={`${texts.inputQuestionnaireName}${limit(LONGEST_TITLE)}`}
          placeholderTextColor={color.colorPlaceholder}
          returnKeyType="done"
          onChangeText={(text) => change({ title: text })}
          style={styles.title}
        />
        <DividerLine />
        <AutoGrowTextInput
          aria-label="补充介绍"
          value={summary}
          maxLength={LONGEST_SUMMARY}
          placeholder={`${texts.otherDescription}${limit(LONGEST_SUMMARY)}`}
          onChangeText={(text) => change({ summary: text })}
          style={styles.summary}
        />
      </View>
      {questions.map((question, at) => (
        <View key={keyOf(question)} id={`question${at}`}>
          <QuestionCard question={question} look={lookOf} edit={edit} />
        </View>
      ))}
      <AddQuestion add={add} />
      <MainButton title={texts.next} style={styles.next} onPress={next} />
    </PullScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  head: { marginBottom: 10, paddingHorizontal: 16, backgroundColor: color.container },
  title: { height: 48, fontSize: 16, color: color.textPrimary },
  summary: { minHeight: 80, paddingVertical: 12, fontSize: 14, lineHeight: 20 },
  next: { margin: 16, marginBottom: 32 },
});
