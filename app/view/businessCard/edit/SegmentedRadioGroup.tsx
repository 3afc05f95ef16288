import { color } from '@app/services/theme';
import {
  ScrollView,
  type ScrollViewProps,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';

interface SegmentedRadioGroupProps {
  options: readonly string[];
  selected?: string;
  onChange?: (index: number, option: string) => void;
  /** Round ends and a frame. */
  isRadius?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  optionStyle?: StyleProp<ViewStyle>;
  optionsTextStyle?: StyleProp<TextStyle>;
  lineStyle?: StyleProp<ViewStyle>;
  /** The first is for the chosen option, the second for the others. */
  textChanges?: readonly [StyleProp<TextStyle>, StyleProp<TextStyle>];
  btnChanges?: readonly [StyleProp<ViewStyle>, StyleProp<ViewStyle>];
  scrollViewProps?: ScrollViewProps;
}

/** One of a few options, side by side. */
export function SegmentedRadioGroup(props: SegmentedRadioGroupProps) {
  const { options, selected, onChange, isRadius, lineStyle, scrollViewProps } = props;
  const { btnChanges = [styles.chosen, styles.other], textChanges = [styles.chosenText, styles.otherText] } =
    props;
  return (
    <ScrollView
      horizontal
      role="radiogroup"
      showsHorizontalScrollIndicator={false}
      {...scrollViewProps}
      style={[styles.group, isRadius && styles.framed, scrollViewProps?.style]}
      contentContainerStyle={[styles.row, props.containerStyle]}
    >
      {options.map((option, at) => {
        const state = option === selected ? 0 : 1;
        return (
          <View key={option} style={styles.cell}>
            {at > 0 && <View style={[styles.line, lineStyle]} />}
            <TouchableOpacity
              role="radio"
              aria-checked={state === 0}
              style={[
                styles.option,
                props.optionStyle,
                btnChanges[state],
                isRadius && at === 0 && styles.first,
                isRadius && at === options.length - 1 && styles.last,
              ]}
              onPress={() => onChange?.(at, option)}
            >
              <Text
                allowFontScaling={false}
                style={[styles.text, props.optionsTextStyle, textChanges[state]]}
              >
                {option}
              </Text>
            </TouchableOpacity>
          </View>
        );
      })}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  group: { flexGrow: 0 },
  framed: { borderWidth: 1, borderRadius: 5, borderColor: color.primary },
  row: { height: 27, flexDirection: 'row' },
  cell: { flexDirection: 'row' },
  line: { width: 1, backgroundColor: color.primary },
  option: { paddingHorizontal: 12, alignItems: 'center', justifyContent: 'center' },
  first: { borderTopLeftRadius: 3, borderBottomLeftRadius: 3 },
  last: { borderTopRightRadius: 3, borderBottomRightRadius: 3 },
  chosen: { backgroundColor: color.primary },
  other: { backgroundColor: color.container },
  text: { fontSize: 14, textAlign: 'center' },
  chosenText: { color: color.container },
  otherText: { color: color.primary },
});
