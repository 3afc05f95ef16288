import { StyleSheet } from 'react-native';
import { MainButton } from './MainButton';

/** The button under a form. */
export const SendButton = ({ title, onPress }: { title: string; onPress: () => void }) => (
  <MainButton title={title} onPress={onPress} style={styles.place} />
);

const styles = StyleSheet.create({ place: { marginVertical: 24, marginHorizontal: 16 } });
