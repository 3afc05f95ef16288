import { StyleSheet } from 'react-native';
import { MainButton, type MainButtonProps } from './MainButton';

/** The button under a form. */
export const SendButton = (props: Pick<MainButtonProps, 'title' | 'onPress' | 'isDisabled'>) => (
  <MainButton {...props} style={styles.place} />
);

const styles = StyleSheet.create({ place: { marginVertical: 24, marginHorizontal: 16 } });
