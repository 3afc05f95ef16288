import { color } from '@app/services/theme';
import { ScrollView, StyleSheet, Text, TouchableOpacity, TouchableWithoutFeedback, View } from 'react-native';

interface PageChooserProps {
  count: number;
  page: number;
  onChoose: (page: number) => void;
  onClose: () => void;
}

/** Page numbers that drop down from the title. */
export function PageChooser({ count, page, onChoose, onClose }: PageChooserProps) {
  return (
    <View style={StyleSheet.absoluteFill}>
      <TouchableWithoutFeedback onPress={onClose}>
        <View style={[StyleSheet.absoluteFill, { backgroundColor: 'rgba(0, 0, 0, 0.4)' }]} />
      </TouchableWithoutFeedback>
      <ScrollView style={styles.box}>
        {Array.from({ length: count }, (_, at) => (
          <TouchableOpacity
            key={at}
            role="option"
            aria-selected={at === page}
            style={styles.number}
            onPress={() => onChoose(at)}
          >
            <Text style={{ fontSize: 15, color: at === page ? color.primary : color.textPrimary }}>
              {at + 1}
            </Text>
          </TouchableOpacity>
        ))}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    flexGrow: 0,
    alignSelf: 'center',
    width: '33.33%',
    maxHeight: 280,
    borderBottomLeftRadius: 8,
    borderBottomRightRadius: 8,
    backgroundColor: color.container,
  },
  number: { height: 40, alignItems: 'center', justifyContent: 'center' },
});
