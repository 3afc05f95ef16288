import { DividerLine } from '@app/components/formRow';
import { appConstants } from '@app/services/config';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { TravelEntries } from './entries';
import { type TripForm, TripItemEditor } from './TripItemEditor';

interface TripListProps {
  form: TripForm;
  entries: TravelEntries;
  isForeign?: boolean;
  isOverseas: boolean;
  onAdd: () => void;
}

/** The trips of an application, with the way to another one. */
export function TripList({ form, entries, isForeign, isOverseas, onAdd }: TripListProps) {
  const { trips, group1, businessTripStartTime, businessTripEndTime, isCtrip } = entries;
  return (
    <View>
      {trips.map((trip, at) => (
        <TripItemEditor
          key={trip.key}
          form={form}
          trip={trip}
          number={at + 1}
          people={group1}
          start={businessTripStartTime}
          end={businessTripEndTime}
          isXieCheng={isCtrip}
          isForeign={isForeign}
          isOverseas={isOverseas}
        />
      ))}
      <DividerLine />
      <TouchableOpacity role="button" style={styles.add} onPress={onAdd}>
        <Text style={styles.addText}>{appConstants.TravelApplication.addTrip}</Text>
      </TouchableOpacity>
    </View>
  );
}

const styles = StyleSheet.create({
  add: { minHeight: 44, alignItems: 'center', justifyContent: 'center', backgroundColor: color.container },
  addText: { fontSize: 15, color: color.primary },
});
