import { FormRows } from '@app/components/form';
import { PullScrollView } from '@app/components/kit/PullScrollView';
import { services } from '@app/services/registry';
import { stringsOf } from '@app/services/strings';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { withoutZone } from './draft';
import { type Rules, ruleRows } from './rules';
import { StepButtons } from './StepButtons';
import type { StepProps } from './step';

/** Who answers until when, and who sees what. */
export function RulesStep({ draft, change, goTo }: StepProps) {
  const { previous, nextStep, QuestionnairePersonNumAlert } = stringsOf('questionnaire');
  const [endTime, setEndTime] = useState(draft.endTime && withoutZone(draft.endTime));

  const enter = (key: keyof Rules, value: any) => {
    if (key !== 'endTime') return change({ [key]: value });
    setEndTime(value);
    change({ endTime: `${value.replace(' ', 'T')}:00+08:00` });
  };
  const next = () =>
    draft.Person.length ? goTo(3) : services.utils.showMessage(QuestionnairePersonNumAlert);

  return (
    <>
      <PullScrollView style={styles.page}>
        <FormRows<Rules> isRight fields={ruleRows} values={{ ...draft, endTime }} onChange={enter} />
      </PullScrollView>
      <StepButtons back={previous} onBack={() => goTo(1)} next={nextStep} onNext={next} />
    </>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
