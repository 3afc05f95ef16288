import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';

/** Dark rounded box with a spinner and a text beneath it. */
export function LoadingBox({ text }: { text?: string }) {
  return (
    <View style={styles.box}>
      <ActivityIndicator color="#ffffff" size={32} />
      {text ? <Text style={styles.text}>{text}</Text> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    minWidth: 108,
    minHeight: 100,
    paddingHorizontal: 16,
    paddingVertical: 18,
    borderRadius: 10,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#2e2f32',
  },
  text: { marginTop: 12, fontSize: 14, lineHeight: 20, color: '#ffffff', textAlign: 'center' },
});
