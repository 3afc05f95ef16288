import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';

interface ModeSwitchProps {
  isContinuous: boolean;
  /** Distance from the top of the page. */
  top: number;
  onChange: (isContinuous: boolean) => void;
}

/** One asset, or one after another. */
export function ModeSwitch({ isContinuous, top, onChange }: ModeSwitchProps) {
  return (
    <View role="tablist" style={[styles.modes, { top }]}>
      {['单扫', '连扫'].map((name, at) => {
        const isChosen = isContinuous === (at === 1);
        return (
          <TouchableOpacity
            key={name}
            role="tab"
            aria-selected={isChosen}
            hitSlop={8}
            style={[styles.mode, isChosen && { backgroundColor: '#fff' }]}
            onPress={() => isChosen || onChange(at === 1)}
          >
            <Text style={{ fontSize: 14, color: isChosen ? '#333' : '#fff' }}>{name}</Text>
          </TouchableOpacity>
        );
      })}
    </View>
  );
}

/** How many assets the run has, and the way on to count them. */
export function RunBar({ count, onConfirm }: { count: number; onConfirm: () => void }) {
  return (
    <View style={styles.run}>
      <Text style={styles.white}>已连扫</Text>
      <View style={styles.badge}>
        <Text allowFontScaling={false} style={styles.count}>
          {count}
        </Text>
      </View>
      <TouchableOpacity role="button" style={styles.confirm} onPress={onConfirm}>
        <Text style={styles.white}>确定</Text>
      </TouchableOpacity>
    </View>
  );
}

const styles = StyleSheet.create({
  modes: {
    position: 'absolute',
    alignSelf: 'center',
    flexDirection: 'row',
    borderWidth: 1,
    borderColor: '#fff',
    borderRadius: 16,
    overflow: 'hidden',
  },
  mode: { minHeight: 30, paddingHorizontal: 22, alignItems: 'center', justifyContent: 'center' },
  run: {
    position: 'absolute',
    bottom: 0,
    left: 0,
    right: 0,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 16,
    paddingVertical: 12,
    backgroundColor: 'rgba(0, 0, 0, 0.6)',
  },
  white: { fontSize: 15, lineHeight: 22, color: '#fff' },
  badge: {
    minWidth: 22,
    height: 22,
    paddingHorizontal: 6,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 11,
    backgroundColor: color.primary,
  },
  count: { fontSize: 12, color: '#fff' },
  confirm: {
    minWidth: 88,
    minHeight: 40,
    marginLeft: 'auto',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 4,
    backgroundColor: color.primary,
  },
});
