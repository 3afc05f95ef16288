/*
 * Building blocks for pages made of labelled rows: a header with text buttons, a label with its
 * value, a centred text and a group of radio choices. None of them holds state, so what is chosen
 * or shown is up to the caller and changes come back through callbacks. They share one style
 * sheet, in which the rows paint their own container background.
 */
import { DividerLine } from '@app/components/formRow';
import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import type { ReactNode } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';

/**
 * The label is also the React key in the header, so two actions of one block need different
 * labels.
 */
export interface Action {
  label: string;
  onPress: () => void;
}

/** Title of a block, with what can be done in it. */
export const BlockHeader = ({ title, actions = [] }: { title: string; actions?: readonly Action[] }) => {
  // Without actions the default empty list leaves just the title, which takes up the free width
  // and pushes buttons to the right edge.
  return (
    <View style={styles.header}>
      <Text role="heading" aria-level={2} style={styles.heading}>
        {title}
      </Text>
      {actions.map(({ label, onPress }) => (
        <TouchableOpacity key={label} role="button" hitSlop={6} style={styles.action} onPress={onPress}>
          <Text style={styles.actionText}>{label}</Text>
        </TouchableOpacity>
      ))}
    </View>
  );
};

/**
 * Either a plain value or children fill the place beside the label; children win when both are
 * given.
 */
interface ValueRowProps {
  label: string;
  value?: string | null;
  /**
   * Limits the value text alone; left out, the text may wrap freely. Children must set their own
   * limit.
   */
  lines?: number;
  children?: ReactNode;
}

export const ValueRow = ({ label, value, lines, children }: ValueRowProps) => {
  // Only null or undefined children fall back to the value. A condition such as `{isOpen && <Text
  // />}` that yields false counts as children, so the row then shows neither.
  return (
    <View style={styles.ground}>
      <DividerLine style={styles.line} />
      <View style={styles.row}>
        <Text style={styles.label}>{label}</Text>
        {children ?? (
          <Text numberOfLines={lines} style={styles.value}>
            {value}
          </Text>
        )}
      </View>
    </View>
  );
};

export const Word = ({ children }: { children: string }) => {
  return <Text style={styles.word}>{children}</Text>;
};

/**
 * V can be of whatever type, but options are matched with ===, so object values must be the very
 * same reference as the chosen one.
 */
interface RadioRowProps<V> {
  label: string;
  /**
   * Labels serve as React keys and must differ within one group.
   */
  options: readonly { label: string; value: V }[];
  value: V;
  /**
   * Also called when the option already chosen is tapped.
   */
  onChange: (value: V) => void;
}

/** Choices side by side under their circles. */
export function RadioRow<V>({ label, options, value, onChange }: RadioRowProps<V>) {
  return (
    <View role="radiogroup" aria-label={label} style={styles.radios}>
      {options.map((option) => {
        // A value that matches no option leaves every circle empty, which lets a form start
        // without a choice.
        const isChosen = option.value === value;
        const circle = isChosen ? Images.circleBtn_selected : Images.circleBtn_unselected;
        return (
          <TouchableOpacity
            key={option.label}
            role="radio"
            aria-checked={isChosen}
            style={styles.radio}
            onPress={() => onChange(option.value)}
          >
            <Image source={circle.source} style={styles.circle} />
            <Text style={styles.text}>{option.label}</Text>
          </TouchableOpacity>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    minHeight: 44,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: color.container,
  },
  heading: { flex: 1, fontSize: 15, fontWeight: 'bold', color: color.textPrimary },
  action: { minHeight: 44, justifyContent: 'center', marginLeft: 16 },
  line: { marginHorizontal: 16 },
  row: {
    minHeight: 44,
    paddingHorizontal: 16,
    paddingVertical: 10,
    flexDirection: 'row',
    alignItems: 'center',
  },
  label: { width: 82, fontSize: 14, lineHeight: 20, color: color.textSecondary },
  value: { flex: 1, fontSize: 14, lineHeight: 20, textAlign: 'right', color: color.textPrimary },
  word: {
    paddingVertical: 16,
    fontSize: 14,
    textAlign: 'center',
    backgroundColor: color.container,
    color: color.textSecondary,
  },
  radios: { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: 8, backgroundColor: color.container },
  radio: { flexGrow: 1, minWidth: 96, paddingVertical: 10, alignItems: 'center', gap: 6 },
  circle: { width: 20, height: 20 },
  actionText: { fontSize: 14, color: color.primary },
  ground: { backgroundColor: color.container },
  text: { fontSize: 14, color: color.textPrimary },
});
