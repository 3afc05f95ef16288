/*
 * Gives the demos a common page frame and button. Both read the colours while they render, not
 * when the module loads, so a night mode that is switched on before the first render reaches them.
 */
import { appStyles } from '@app/services/theme';
import type { ReactNode } from 'react';
import { ScrollView, Text, TouchableOpacity, View } from 'react-native';

/**
 * The title keeps its own height and the scroll view takes the rest, so the parent must have a
 * limited height for the content to scroll.
 */
export function DemoPage({ title, children }: { title: string; children: ReactNode }) {
  const { color } = appStyles;
  return (
    <View style={{ flex: 1 }}>
      <View style={{ paddingTop: 36, paddingBottom: 12, backgroundColor: color.container }}>
        <Text style={{ fontSize: 17, textAlign: 'center', color: color.textPrimary }}>{title}</Text>
      </View>
      <ScrollView style={{ flex: 1 }} contentContainerStyle={{ padding: 12, gap: 8 }}>
        {children}
      </ScrollView>
    </View>
  );
}

export function DemoButton({ text, onPress }: { text: string; onPress: () => void }) {
  const { color } = appStyles;
  return (
    <TouchableOpacity
      onPress={onPress}
      style={{ height: 40, borderRadius: 6, justifyContent: 'center', backgroundColor: color.container }}
    >
      <Text style={{ fontSize: 15, textAlign: 'center', color: color.primary }}>{text}</Text>
    </TouchableOpacity>
  );
}
