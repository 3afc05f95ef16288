import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { FactLines, type Facts } from '../FactLines';

interface TemplateCardProps {
  facts: Facts;
  onPress: () => void;
  /** The last one is the main one. */
  buttons: readonly { title: string; onPress: () => void }[];
}

/** A custom template in a list, with what can be done with it. */
export const TemplateCard = ({ facts, onPress, buttons }: TemplateCardProps) => (
  <View style={styles.card}>
    <TouchableOpacity role="button" style={styles.facts} onPress={onPress}>
      <FactLines facts={facts} />
    </TouchableOpacity>
    <View style={styles.buttons}>
      {buttons.map(({ title, onPress }, at) => {
        const isMain = at === buttons.length - 1;
        return (
          <TouchableOpacity
            key={title}
            role="button"
            hitSlop={4}
            style={[styles.button, isMain && styles.main]}
            onPress={onPress}
          >
            <Text style={[styles.title, isMain && styles.mainTitle]}>{title}</Text>
          </TouchableOpacity>
        );
      })}
    </View>
  </View>
);

const styles = StyleSheet.create({
  card: {
    marginTop: 12,
    marginHorizontal: 16,
    borderRadius: 8,
    flexDirection: 'row',
    alignItems: 'center',
    overflow: 'hidden',
    backgroundColor: color.container,
  },
  facts: { flex: 1, minWidth: 0, paddingLeft: 14, paddingVertical: 16 },
  buttons: { paddingHorizontal: 10, gap: 10 },
  button: {
    minHeight: 30,
    paddingHorizontal: 7,
    borderRadius: 4,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.background,
  },
  main: { backgroundColor: color.primary },
  title: { fontSize: 13, lineHeight: 18, color: color.primary },
  mainTitle: { color: color.textPureWhite },
});
