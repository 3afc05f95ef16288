import { Line } from '@app/components/form';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity } from 'react-native';

interface PlaceRowProps {
  address?: string;
  onPress: () => void;
}

/** Where the investigation takes place: a tap finds it by the phone's position. */
export const PlaceRow = ({ address, onPress }: PlaceRowProps) => (
  <TouchableOpacity role="button" style={styles.row} onPress={onPress}>
    <Line isRight label="考察地点">
      <Text style={styles.address}>{address}</Text>
      <Text style={styles.badge}>定位</Text>
    </Line>
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  row: { backgroundColor: color.container },
  address: {
    flex: 1,
    minWidth: 0,
    fontSize: 14,
    lineHeight: 20,
    textAlign: 'right',
    color: color.textPrimary,
  },
  badge: {
    marginLeft: 8,
    paddingHorizontal: 6,
    borderWidth: 1,
    borderRadius: 4,
    fontSize: 12,
    lineHeight: 18,
    color: color.primary,
    borderColor: color.primary,
  },
});
