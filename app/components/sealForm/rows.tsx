/*
 * Lays out form rows whose values come from a choice or are already known, not typed into the row.
 * A box passes one flag about label length down through a context, and each row combines it with
 * the length of its own label.
 */
import { TextInputRow } from '@app/components/form';
import { color } from '@app/services/theme';
import { createContext, type ReactNode, useContext } from 'react';
import { StyleSheet, View } from 'react-native';

/**
 * The default holds for rows outside a box, which then go by their own label alone.
 */
const LabelsAreLong = createContext(false);

/** Rows that belong together. One long label is enough for all values to begin behind it. */
export function FormBox({ hasLongLabel = false, children }: { hasLongLabel?: boolean; children: ReactNode }) {
  return (
    <View style={styles.box}>
      <LabelsAreLong value={hasLongLabel}>{children}</LabelsAreLong>
    </View>
  );
}

interface PickedRowProps {
  text: string;
  placeholder?: string;
  value?: string;
  /** Absent within a field that takes the press. */
  onPress?: () => void;
}

/** What is chosen elsewhere. */
export function PickedRow({ text, placeholder = `请选择${text}`, value = '', onPress }: PickedRowProps) {
  // A label of four characters is still short, one of five is long. Either the box or the row
  // itself can ask for the wide layout; neither can take it back.
  const areLong = useContext(LabelsAreLong);
  return (
    <TextInputRow
      text={text}
      vereist
      color={color.colorAlertButton}
      tooLong={areLong || text.length > 4}
      isTouchInput={!!onPress}
      isShowSelectBtn
      propsChangePageRefresh
      disable={false}
      multiline
      showBottomBorder
      placeholder={placeholder}
      defaultValue={value}
      touchFun={onPress}
    />
  );
}

interface FixedRowProps {
  text: string;
  value?: string;
  placeholder?: string;
  isRequired?: boolean;
}

/** What follows from a choice, or is known. */
export function FixedRow({ text, value = '', placeholder = '', isRequired }: FixedRowProps) {
  // A required row has the limit of PickedRow, an optional one allows a character more: a label of
  // five characters is long when required and short when not.
  const areLong = useContext(LabelsAreLong);
  return (
    <TextInputRow
      text={text}
      vereist={isRequired}
      color={color.colorAlertButton}
      tooLong={areLong || text.length > (isRequired ? 4 : 5)}
      disable={false}
      propsChangePageRefresh
      showBottomBorder
      placeholder={placeholder}
      defaultValue={value}
    />
  );
}

const styles = StyleSheet.create({
  box: { marginTop: 10, paddingHorizontal: 16, backgroundColor: color.container },
});
