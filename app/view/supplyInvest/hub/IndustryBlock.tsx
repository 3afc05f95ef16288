import { DividerLine } from '@app/components/formRow';
import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { rowStyle } from '@app/components/kit/rowStyle';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { IndustryHeader } from '../IndustryHeader';
import type { InvestIndustry } from '../records';
import { type InvestScene, stepsOf, stepTitles } from '../steps';

interface StepRowProps {
  title: string;
  isDone?: boolean;
  onPress: () => void;
}

/** A form of the investigation, with a mark once it is complete. */
export const StepRow = ({ title, isDone, onPress }: StepRowProps) => (
  <TouchableOpacity role="button" style={styles.ground} onPress={onPress}>
    <View style={rowStyle}>
      <Text style={styles.step}>{title}</Text>
      {isDone && (
        <Image source={Images.complete_green.source} accessibilityLabel="已完成" style={styles.mark} />
      )}
      <View style={styles.room} />
      <Image source={Images.ic_right_arrow.source} style={styles.arrow} />
    </View>
    <DividerLine style={styles.divider} />
  </TouchableOpacity>
);

interface IndustryBlockProps {
  industry: InvestIndustry;
  isFolded: boolean;
  onFold: (industryCode: string) => void;
  onOpen: (scenes: InvestScene) => void;
}

/** One industry with the steps of its category. */
export function IndustryBlock({ industry, isFolded, onFold, onOpen }: IndustryBlockProps) {
  const { type, industryName, industryCode, states = [] } = industry;
  return (
    <View style={styles.block}>
      <IndustryHeader
        type={type}
        industry={industryName}
        isFolded={isFolded}
        onPress={() => onFold(industryCode)}
      />
      {!isFolded &&
        stepsOf(type).map((scenes, at) => (
          <StepRow
            key={scenes}
            title={stepTitles[scenes]}
            isDone={states[at]}
            onPress={() => onOpen(scenes)}
          />
        ))}
    </View>
  );
}

const styles = StyleSheet.create({
  ground: { backgroundColor: color.container },
  block: { marginTop: 10 },
  step: { fontSize: 14, lineHeight: 20, color: color.textPrimary },
  mark: { width: 16, height: 16, marginLeft: 8 },
  room: { flex: 1 },
  arrow: { width: 16, height: 16, resizeMode: 'contain' },
  divider: { marginLeft: 16 },
});
