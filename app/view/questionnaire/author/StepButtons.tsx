import { BottomSpace } from '@app/components/widgets/BottomSpace';
import { MainButton } from '@app/components/widgets/MainButton';
import { color } from '@app/services/theme';
import { StyleSheet, View } from 'react-native';

interface StepButtonsProps {
  back: string;
  onBack: () => void;
  next: string;
  onNext: () => void;
}

/** The ways to the step before and to the next one. */
export const StepButtons = ({ back, onBack, next, onNext }: StepButtonsProps) => (
  <View style={styles.ground}>
    <View style={styles.bar}>
      <MainButton isFramed title={back} style={styles.button} onPress={onBack} />
      <MainButton title={next} style={styles.button} onPress={onNext} />
    </View>
    <BottomSpace />
  </View>
);

const styles = StyleSheet.create({
  ground: { backgroundColor: color.container },
  bar: { padding: 10, flexDirection: 'row', gap: 10 },
  button: { flex: 1 },
});
