import { StyleSheet, View } from 'react-native';

/** How far the drawing reaches over the frame's edges. */
export const REACH = 12;
const RING = 16;
const LINE = 2;

const edge = REACH - LINE / 2;
const corner = REACH - RING / 2;
const corners = [
  { top: corner, left: corner },
  { top: corner, right: corner },
  { bottom: corner, left: corner },
  { bottom: corner, right: corner },
];

/** Lines between four rings that a finger can take hold of. */
export const CropFrame = ({ color }: { color: string }) => (
  <View style={{ flex: 1 }}>
    <View style={[styles.lines, { borderColor: color }]} />
    {corners.map((place, index) => (
      <View key={index} style={[styles.ring, place, { borderColor: color }]} />
    ))}
  </View>
);

const styles = StyleSheet.create({
  lines: { position: 'absolute', top: edge, right: edge, bottom: edge, left: edge, borderWidth: LINE },
  ring: { position: 'absolute', width: RING, height: RING, borderRadius: RING / 2, borderWidth: 3 },
});
