import { AnswerBox } from '@app/components/questions/AnswerBox';
import { OptionLine } from '@app/components/questions/OptionLine';
import { QuestionTitle } from '@app/components/questions/QuestionTitle';
import { color } from '@app/services/theme';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { type HealthQuestion, kinds } from '../records';
import { mostOf } from './answers';
import { PictureAnswer } from './PictureAnswer';

interface ReportQuestionProps {
  question: HealthQuestion;
  rowIndex: number;
  choose: (rowIndex: number, option: number) => void;
  /** The text beside an option, or the answer itself; nothing while a picture is on its way. */
  fill: (rowIndex: number, text?: string, option?: number) => void;
  /** The report was not sent for want of this answer. */
  isMissing?: boolean;
}

/** One question of a health report. It is drawn again only when it has changed. */
export const ReportQuestion = memo(function ReportQuestion(props: ReportQuestionProps) {
  const { sort, title, questionType, minChoice } = props.question;
  const isSeveral = questionType === kinds.several;
  const role = isSeveral ? 'group' : questionType === kinds.one ? 'radiogroup' : undefined;
  return (
    <View
      role={role}
      aria-label={role && title}
      aria-invalid={props.isMissing || undefined}
      style={styles.card}
    >
      <QuestionTitle
        number={sort}
        title={title}
        bounds={isSeveral ? { least: minChoice ?? 0, most: mostOf(props.question) } : undefined}
      />
      <Answer {...props} />
      {props.isMissing && <View style={styles.missing} />}
    </View>
  );
});

function Answer({ question, rowIndex, choose, fill }: ReportQuestionProps) {
  const { title, questionType, option = [], answer, imageUrl, isSending } = question;
  if (questionType === kinds.text)
    return <AnswerBox label={title} text={answer} onChangeText={(text) => fill(rowIndex, text)} />;
  if (questionType === kinds.picture)
    return (
      <PictureAnswer
        label={title}
        address={imageUrl}
        isSending={isSending}
        fill={(address) => fill(rowIndex, address)}
      />
    );
  return (
    <View style={styles.options}>
      {option.map(({ code, name, isChoice, isFill, fillContent }, at) => (
        <View key={code ?? at}>
          <OptionLine
            text={name}
            isChosen={!!isChoice}
            isMultiple={questionType === kinds.several}
            onPress={() => choose(rowIndex, at)}
          />
          {isFill && isChoice && (
            <AnswerBox
              isBeside
              label={`${title} ${name}`}
              text={fillContent}
              onChangeText={(text) => fill(rowIndex, text, at)}
            />
          )}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { marginTop: 10, backgroundColor: color.container },
  options: { paddingBottom: 6 },
  missing: {
    ...StyleSheet.absoluteFillObject,
    pointerEvents: 'none',
    borderLeftWidth: 3,
    borderColor: color.questionnaireText,
  },
});
