/*
 * Builds the rows of an inspection form on one shared frame, which supplies the title, the ground
 * and the dividing line. Each row adds its own content and passes the remaining props through to
 * the frame. No row holds state: values and selections come in as props, taps go out through
 * callbacks, and the caller must render again to show the result.
 */
import { DividerLine } from '@app/components/formRow';
import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { services } from '@app/services/registry';
import { color } from '@app/services/theme';
import type { ReactNode } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';

interface RowProps {
  leftTitle: string;
  /**
   * The line is drawn unless this is set, which suits the last row of a block.
   */
  hiddenLine?: boolean;
}

/**
 * With `onPress` the whole row becomes one button, announced by its title. Without it the row is a
 * plain view, so that buttons among the children, as in `ButtonsRow`, are not nested in another
 * button.
 */
function Frame({
  leftTitle,
  hiddenLine,
  onPress,
  children,
}: RowProps & { onPress?: () => void; children: ReactNode }) {
  const content = (
    <>
      <Text style={styles.title}>{leftTitle}</Text>
      {children}
    </>
  );
  return (
    <View style={styles.ground}>
      {onPress ? (
        <TouchableOpacity role="button" aria-label={leftTitle} style={styles.row} onPress={onPress}>
          {content}
        </TouchableOpacity>
      ) : (
        <View style={styles.row}>{content}</View>
      )}
      {!hiddenLine && <DividerLine style={styles.line} />}
    </View>
  );
}

const Arrow = () => <Image source={Images.rightB.source} style={styles.arrow} />;

interface ChoiceRowProps extends RowProps {
  /**
   * An empty string counts as nothing chosen, just like undefined, and brings up the placeholder
   * in its paler colour.
   */
  value?: string;
  /** In its place as long as nothing was chosen. */
  placeholder?: string;
  onPress: () => void;
}

/** Opens a choice, and shows what was chosen. */
export const ChoiceRow = ({ value, placeholder, onPress, ...row }: ChoiceRowProps) => (
  <Frame {...row} onPress={onPress}>
    <Text style={[styles.value, !value && styles.none]}>{value || placeholder}</Text>
    <Arrow />
  </Frame>
);

/** What was found, one below the other under their numbers. */
export const QuestionRow = ({
  names,
  onPress,
  ...row
}: RowProps & { names: readonly string[]; onPress: () => void }) => (
  <Frame {...row} onPress={onPress}>
    <View style={styles.names}>
      {names.map((name, at) => (
        <Text key={at} style={styles.name}>
          {`${at + 1}.${name}`}
        </Text>
      ))}
    </View>
    <Arrow />
  </Frame>
);

interface ButtonsRowProps extends RowProps {
  /**
   * Each name is at once the label, the React key and the answer handed over, so names must
   * differ; two equal ones would both appear chosen.
   */
  names: readonly string[];
  /**
   * A text that is not among `names`, such as an empty one, leaves all buttons unchosen.
   */
  selected: string;
  /** In place of a choice a tap gets this answer. */
  alterStr?: string;
  /**
   * Also called for the button that is already chosen, so the receiver should bear repeats. It is
   * not called while `alterStr` is set.
   */
  selectedButton: (name: string) => void;
}

export function ButtonsRow({ names, selected, alterStr, selectedButton, ...row }: ButtonsRowProps) {
  return (
    <Frame {...row}>
      <View role="radiogroup" style={styles.buttons}>
        {names.map((name) => {
          const isSelected = name === selected;
          return (
            <TouchableOpacity
              key={name}
              role="radio"
              aria-checked={isSelected}
              style={[styles.button, isSelected && styles.chosen]}
              onPress={() => (alterStr ? services.utils.showMessage(alterStr) : selectedButton(name))}
            >
              <Text style={[styles.buttonText, isSelected && styles.chosenText]}>{name}</Text>
            </TouchableOpacity>
          );
        })}
      </View>
    </Frame>
  );
}

/**
 * `row` has a least height, not a fixed one, so that it grows with its content: three names of 22
 * each and the padding of 16 make 82. The `flex: 1` of `value` and `names` fills the space after
 * the title and keeps the arrow at the right edge.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: 48,
    paddingHorizontal: 16,
    paddingVertical: 8,
    flexDirection: 'row',
    alignItems: 'center',
  },
  line: { marginHorizontal: 16 },
  title: { fontSize: 15, lineHeight: 22, marginRight: 16, color: color.textPrimary },
  value: { flex: 1, fontSize: 15, lineHeight: 22, textAlign: 'right', color: color.textPrimary },
  none: { color: color.colorPlaceholder },
  arrow: { width: 16, height: 16, marginLeft: 6 },
  names: { flex: 1 },
  name: { fontSize: 14, lineHeight: 22, color: color.textPrimary },
  buttons: { flex: 1, flexDirection: 'row', justifyContent: 'flex-end', gap: 10 },
  button: {
    minWidth: 72,
    minHeight: 32,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: color.divider,
    alignItems: 'center',
    justifyContent: 'center',
  },
  chosen: { backgroundColor: color.primary, borderColor: color.primary },
  buttonText: { fontSize: 14, color: color.textPrimary },
  chosenText: { color: color.textPureWhite },
  ground: { backgroundColor: color.container },
});
