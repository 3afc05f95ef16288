import { PullScrollView } from '@app/components/kit/PullScrollView';
import { appStyles } from '@app/services/theme';
import { PullDownAppsCard } from '@app/view/commonWork/PullDownApps';
import type { RefObject } from 'react';
import { type StyleProp, StyleSheet, Text, TouchableOpacity, View, type ViewStyle } from 'react-native';
import type { AppMenuCategory } from './menuStore';
import { type PullZone, pullHint } from './pullRules';
import { hidesVoice } from './voice';

/** Says what letting go will do. */
export function PullHint({ zone, style }: { zone: PullZone; style: StyleProp<ViewStyle> }) {
  return (
    <View style={[styles.hint, style]}>
      <Text style={{ fontSize: 13, color: appStyles.color.textSecondary }}>{pullHint(zone)}</Text>
    </View>
  );
}

interface Props {
  list: RefObject<PullScrollView | null>;
  apps: AppMenuCategory[];
  height: number;
  isOpen: boolean;
  /** Set where the hint stands at the lower edge. */
  hint?: PullZone | false;
  onLeave: () => void;
}

/** All apps, above the work view. */
export function TopScreen({ list, apps, height, isOpen, hint, onLeave }: Props) {
  const { color } = appStyles;
  return (
    <View style={{ height }}>
      <PullScrollView ref={list} scrollEnabled={isOpen} style={{ flex: 1 }}>
        <PullDownAppsCard data={apps} hideVoice={hidesVoice()} />
        <View style={{ height: 120 }} />
      </PullScrollView>
      {!isOpen && hint && <PullHint zone={hint} style={styles.atEdge} />}
      {isOpen && (
        <TouchableOpacity
          role="button"
          style={[styles.back, { backgroundColor: color.primary }]}
          onPress={onLeave}
        >
          <Text style={[styles.backText, { color: color.textPureWhite }]}>返回vav</Text>
        </TouchableOpacity>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  hint: { height: 40, alignItems: 'center', justifyContent: 'center' },
  atEdge: { position: 'absolute', left: 0, right: 0, bottom: 0 },
  back: {
    position: 'absolute',
    bottom: 48,
    alignSelf: 'center',
    width: 151,
    height: 48,
    borderRadius: 24,
    alignItems: 'center',
    justifyContent: 'center',
  },
  backText: { fontSize: 16, fontWeight: 'bold' },
});
