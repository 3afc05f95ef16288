import { keyOf, type PersonEntry } from '@app/services/personSelection';
import { color } from '@app/services/theme';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';

interface TravellerChipsProps {
  title?: string;
  travellers: readonly PersonEntry[];
  isChosen: (id: string) => boolean;
  onPress: (traveller: PersonEntry) => void;
}

/** Persons who are chosen often, each at one tap. */
export function TravellerChips({ title = '常用出行人', travellers, isChosen, onPress }: TravellerChipsProps) {
  return (
    <View style={styles.box}>
      <Text style={styles.title}>{title}</Text>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.chips}>
        {travellers.map((traveller) => {
          const isOn = isChosen(keyOf(traveller));
          return (
            <TouchableOpacity
              key={keyOf(traveller)}
              role="checkbox"
              aria-checked={isOn}
              style={[styles.chip, { borderColor: isOn ? color.primary : color.divider }]}
              onPress={() => onPress(traveller)}
            >
              <Text style={{ fontSize: 13, color: isOn ? color.primary : color.textSecondary }}>
                {traveller.name || traveller.displayName}
              </Text>
            </TouchableOpacity>
          );
        })}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    paddingVertical: 8,
    borderTopWidth: StyleSheet.hairlineWidth,
    backgroundColor: color.container,
    borderTopColor: color.divider,
  },
  title: { paddingHorizontal: 16, fontSize: 13, lineHeight: 20, color: color.textPrimary },
  chips: { paddingHorizontal: 16, paddingTop: 6, gap: 8 },
  chip: { height: 36, paddingHorizontal: 14, borderWidth: 1, borderRadius: 18, justifyContent: 'center' },
});
