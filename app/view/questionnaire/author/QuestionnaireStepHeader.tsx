import { DividerLine } from '@app/components/formRow';
import { color } from '@app/services/theme';
import { Fragment } from 'react';
import { StyleSheet, Text, View } from 'react-native';

const steps = ['创建题目', '设置规则', '预览问卷'];

/** Where the author is on the way to a questionnaire; counted from 1. */
export const QuestionnaireStepHeader = ({ step }: { step: number }) => (
  <View style={styles.bar}>
    {steps.map((name, at) => (
      <Fragment key={name}>
        {at > 0 && <DividerLine style={styles.way} />}
        <Text
          aria-current={at + 1 === step ? 'step' : undefined}
          style={[styles.step, at + 1 === step && styles.current]}
        >
          {name}
        </Text>
      </Fragment>
    ))}
  </View>
);

const styles = StyleSheet.create({
  bar: {
    minHeight: 36,
    paddingHorizontal: 16,
    marginBottom: 10,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 12,
    backgroundColor: color.container,
  },
  way: { width: 28, flexShrink: 1 },
  step: { flexShrink: 0, fontSize: 14, color: color.textPrimary },
  current: { fontWeight: '600', color: color.primary },
});
