import { DividerLine } from '@app/components/formRow';
import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { Slider } from '@app/components/kit/Slider';
import { AnswerBox, AnswerHint } from '@app/components/questions/AnswerBox';
import { OptionLine } from '@app/components/questions/OptionLine';
import { QuestionTitle } from '@app/components/questions/QuestionTitle';
import { stringsOf } from '@app/services/strings';
import { color } from '@app/services/theme';
import { generalTools } from '@app/services/tools/generalTools';
import { memo, useState } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { isMultiple, isPageBreak, isSingle, plain, type QuestionRecord } from './records';

interface QuestionRowProps {
  question: QuestionRecord;
  /** Its place in the questionnaire, by which the page knows it. */
  at: number;
  /** The place of the tapped option, or the value of the slider. */
  choose: (at: number, value: number) => void;
  fill: (at: number, text: string) => void;
  /** What was typed beside an option. */
  fillBeside?: (at: number, option: number, text: string) => void;
  /** The author only looks at what is to be typed. */
  preview?: boolean;
  /** The answers were not sent for want of this one. */
  isMissing?: boolean;
}

/** One question to answer. It is drawn again only when it has changed. */
export const QuestionRow = memo(function QuestionRow(props: QuestionRowProps) {
  const { question, isMissing } = props;
  if (isPageBreak(question)) return null;
  return (
    <View aria-invalid={isMissing || undefined} style={styles.ground}>
      <Answer {...props} />
      {isMissing && <View style={styles.missing} />}
      <DividerLine />
    </View>
  );
});

function Answer({ question, at, choose, fill, fillBeside, preview }: QuestionRowProps) {
  const { questionType, no, atLeast, atMost, options = [] } = question;
  const title = plain(question.title);
  const isOfSeveral = isMultiple(question);
  if (isOfSeveral || isSingle(question)) {
    const bounds = isOfSeveral ? { least: atLeast ?? 1, most: atMost ?? options.length } : undefined;
    return (
      <View role={isOfSeveral ? 'group' : 'radiogroup'} aria-label={title} style={styles.choices}>
        <QuestionTitle number={no} title={title} bounds={bounds} />
        {options.map((option, place) => (
          <View key={place}>
            <OptionLine
              text={`${letterOf(option.sortNo ?? place)}.\u00A0\u00A0${option.title ?? ''}`}
              isChosen={!!option.answerOption}
              isMultiple={isOfSeveral}
              onPress={() => choose(at, place)}
            />
            {option.alloweFillIn && preview && <AnswerHint isBeside text={stringsOf('questionnaire').tips} />}
            {option.alloweFillIn && !preview && (
              <AnswerBox
                isBeside
                label={`${title} ${option.title ?? ''}`}
                text={option.optionGapFilling}
                onChangeText={(text) => fillBeside?.(at, place, text)}
              />
            )}
          </View>
        ))}
      </View>
    );
  }
  switch (questionType) {
    case '量表题':
      return (
        <>
          <QuestionTitle number={no} title={title} />
          <View role="radiogroup" aria-label={title} style={styles.scale}>
            {options.map(({ answerOption }, place) => (
              <TouchableOpacity
                key={place}
                role="radio"
                aria-checked={!!answerOption && !options[place + 1]?.answerOption}
                style={styles.point}
                onPress={() => choose(at, place)}
              >
                <Image
                  source={(answerOption ? Images.ballot_rectangle2 : Images.ballot_rectangle2Copy).source}
                  style={styles.mark}
                />
                <Text style={styles.text}>{place + 1}</Text>
              </TouchableOpacity>
            ))}
            <Text style={styles.text}>{'\u00A0满意'}</Text>
          </View>
        </>
      );
    case '单项填空':
      return (
        <>
          <QuestionTitle number={no} title={title} />
          <AnswerBox
            label={title}
            text={`${options[0]?.answerOption || ''}`}
            onChangeText={(text) => fill(at, text)}
          />
        </>
      );
    case '滚动条':
      return (
        <>
          <QuestionTitle number={no} title={title} />
          <Satisfaction
            label={title}
            value={Number(options[0]?.answerOption) || 0}
            choose={(value) => choose(at, value)}
          />
        </>
      );
    default:
      return <Text style={styles.unsupported}>{`${no ?? ''}.\u00A0此题不支持移动端作答`}</Text>;
  }
}

/** There are no more letters than these. */
const letterOf = (sortNo: number) => generalTools.numberToChar(sortNo + 1) ?? '';

interface SatisfactionProps {
  label: string;
  value: number;
  choose: (value: number) => void;
}

function Satisfaction({ label, value, choose }: SatisfactionProps) {
  const [held, setHeld] = useState(value);
  return (
    <View aria-label={label} style={styles.satisfaction}>
      <Text style={styles.text}>不满意(0)</Text>
      <View style={styles.slider}>
        <View style={styles.values}>
          <Text style={[styles.value, { left: `${held}%` }]}>{held}</Text>
        </View>
        <Slider
          value={value}
          maximumValue={100}
          step={1}
          thumbTintColor={color.primary}
          onValueChange={setHeld}
          onSlidingComplete={choose}
        />
      </View>
      <Text style={styles.text}>满意(100)</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  ground: { backgroundColor: color.container },
  missing: {
    ...StyleSheet.absoluteFillObject,
    pointerEvents: 'none',
    borderLeftWidth: 3,
    borderColor: color.questionnaireText,
  },
  choices: { paddingBottom: 6 },
  scale: {
    paddingHorizontal: 16,
    paddingBottom: 16,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: 14,
  },
  point: { minHeight: 40, flexDirection: 'row', alignItems: 'center', gap: 6 },
  mark: { width: 24, height: 24 },
  text: { fontSize: 14, lineHeight: 20, color: color.textPrimary },
  unsupported: { padding: 16, fontSize: 15, lineHeight: 22, color: color.textSecondary },
  satisfaction: {
    paddingHorizontal: 16,
    paddingTop: 20,
    paddingBottom: 12,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
  },
  slider: { flex: 1 },
  /** As long as the way of the knob's middle. */
  values: { position: 'absolute', top: -14, left: 12, right: 12 },
  value: {
    position: 'absolute',
    width: 40,
    marginLeft: -20,
    textAlign: 'center',
    fontSize: 13,
    color: color.primary,
  },
});
