import { PullScrollView } from '@app/components/kit/PullScrollView';
import { services } from '@app/services/registry';
import { stringsOf } from '@app/services/strings';
import { color } from '@app/services/theme';
import { useCallback, useRef, useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { chosen, written } from '../answers';
import { QuestionnaireHead } from '../QuestionnaireHead';
import { QuestionRow } from '../QuestionRow';
import type { QuestionRecord } from '../records';
import { withoutZone } from './draft';
import { StepButtons } from './StepButtons';
import type { StepProps } from './step';

/** The questionnaire as those will see it who answer. The author's answers go nowhere. */
export function QuestionnairePreview({ draft, goTo, publish }: StepProps & { publish: () => void }) {
  const { title, summary, endTime } = draft;
  const [questions, setQuestions] = useState(draft.questions);
  const latest = useRef(questions);
  latest.current = questions;

  const change = useCallback((at: number, changed: (question: QuestionRecord) => QuestionRecord | string) => {
    const question = changed(latest.current[at]);
    if (typeof question === 'string') return services.utils.showMessage(question);
    setQuestions((all) => all.map((each, place) => (place === at ? question : each)));
  }, []);
  const choose = useCallback(
    (at: number, value: number) => change(at, (question) => chosen(question, value)),
    [change],
  );
  const fill = useCallback(
    (at: number, text: string) => change(at, (question) => written(question, text)),
    [change],
  );

  return (
    <>
      <PullScrollView style={styles.page} keyboardShouldPersistTaps="handled">
        <QuestionnaireHead title={title} summary={summary} />
        {questions.map((question, at) => (
          <QuestionRow key={at} preview question={question} at={at} choose={choose} fill={fill} />
        ))}
        {endTime && <Text style={styles.end}>{`截止时间:\u00A0${withoutZone(endTime)}`}</Text>}
      </PullScrollView>
      <StepButtons
        back={stringsOf('questionnaire').previous}
        onBack={() => goTo(2)}
        next="发起问卷"
        onNext={publish}
      />
    </>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  end: { padding: 16, fontSize: 13, color: color.textSecondary },
});
