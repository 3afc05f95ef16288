import { color } from '@app/services/theme';
import type { ReactNode } from 'react';
import { StyleSheet, Text, TouchableOpacity } from 'react-native';
import { SwipeRow } from '../kit/SwipeRow';

interface DeletableRowProps {
  /** What is deleted, for those who do not see the row. */
  name?: string;
  onDelete: () => void;
  children: ReactNode;
}

/** A row that a swipe to the left opens, with a button that deletes it behind. */
export const DeletableRow = ({ name = '', onDelete, children }: DeletableRowProps) => (
  <SwipeRow
    rightOpenValue={-80}
    hidden={
      <TouchableOpacity role="button" aria-label={`删除${name}`} style={styles.button} onPress={onDelete}>
        <Text style={styles.buttonText}>删除</Text>
      </TouchableOpacity>
    }
  >
    {children}
  </SwipeRow>
);

const styles = StyleSheet.create({
  button: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.addressBookText1,
  },
  buttonText: { fontSize: 15, color: color.textPureWhite },
});
