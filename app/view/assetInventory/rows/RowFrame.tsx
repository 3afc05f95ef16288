import { Line } from '@app/components/form';
import { DividerLine } from '@app/components/formRow';
import { color } from '@app/services/theme';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

export interface RowProps {
  title: string;
  /** A star behind the title. */
  mandatory?: boolean;
  showBottomBorder?: boolean;
}

/** What the rows of this feature have in common: the title on the left, a line below. */
export function RowFrame({
  title,
  mandatory,
  showBottomBorder,
  children,
}: RowProps & { children: ReactNode }) {
  return (
    <View style={styles.ground}>
      <Line label={title} isRequired={mandatory} color={color.addressBookText1} isRight>
        {children}
      </Line>
      {showBottomBorder && <DividerLine style={styles.line} />}
    </View>
  );
}

const styles = StyleSheet.create({
  ground: { backgroundColor: color.container },
  line: { marginHorizontal: 16 },
});
