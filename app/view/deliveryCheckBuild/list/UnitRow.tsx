import { DividerLine } from '@app/components/formRow';
import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import { words } from '@app/services/tools/words';
import { type ImageSourcePropType, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { TaskRow } from '../store/server';

/** A unit as the server lists it, or as the phone has it. */
export interface UnitEntry extends TaskRow {
  projectName?: string;
  stageAreaName?: string;
  actualHouseName?: string;
  actualBuildingName?: string;
  saleHouseName?: string;
  saleBuildingName?: string;
  /** 0 to be inspected, 1 finished, 2 saved. */
  checkState?: number;
  /** "1": it waits to be sent. */
  save?: string;
}

export const houseOf = ({ actualHouseName, saleHouseName }: UnitEntry) => actualHouseName || saleHouseName;

interface UnitRowProps {
  unit: UnitEntry;
  state?: string;
  icon?: { source: ImageSourcePropType; label: string; onPress?: () => void };
  onPress: () => void;
  /** Given for a unit that the server no longer asks for. */
  onRemove?: () => void;
}

export function UnitRow({ unit, state, icon, onPress, onRemove }: UnitRowProps) {
  return (
    <View style={styles.ground}>
      <View>
        <TouchableOpacity role="button" style={styles.row} onPress={onPress}>
          <View style={styles.heading}>
            <Text style={styles.title}>{`${unit.projectName ?? ''}-${unit.stageAreaName ?? ''}`}</Text>
            {!!state && <Text style={styles.link}>{state}</Text>}
          </View>
          <Text
            style={styles.line}
          >{`实测房号:\u00a0\u00a0${unit.actualHouseName || unit.actualBuildingName || ''}`}</Text>
          <Text
            style={styles.line}
          >{`预测房号:\u00a0\u00a0${unit.saleHouseName || unit.saleBuildingName || ''}`}</Text>
          <Text style={styles.line}>
            {`验收类型:\u00a0\u00a0${Number(unit.checkType) === 1 ? '交付验房' : '预验收'}`}
          </Text>
        </TouchableOpacity>
        {icon && (
          <TouchableOpacity
            role="button"
            aria-label={icon.label}
            disabled={!icon.onPress}
            style={styles.icon}
            onPress={icon.onPress}
          >
            <Image source={icon.source} style={{ width: 22, height: 22 }} />
          </TouchableOpacity>
        )}
      </View>
      {onRemove && (
        <View style={styles.dropped}>
          <Text style={styles.note}>已不在您的待办中，数据仍在本机</Text>
          <TouchableOpacity
            role="button"
            aria-label={words`删除${houseOf(unit)}`}
            style={styles.removal}
            onPress={onRemove}
          >
            <Text style={{ fontSize: 14, color: color.checkRoomRed }}>删除</Text>
          </TouchableOpacity>
        </View>
      )}
      <DividerLine />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { paddingHorizontal: 16, paddingVertical: 15 },
  heading: { flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1, fontSize: 15, lineHeight: 24, color: color.textPrimary },
  // The icon stands beside the last of them.
  line: { fontSize: 14, lineHeight: 22, paddingRight: 38, color: color.textSecondary },
  icon: {
    position: 'absolute',
    right: 0,
    bottom: 4,
    width: 54,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
  },
  ground: { backgroundColor: color.container },
  link: { fontSize: 13, color: color.primary },
  dropped: { flexDirection: 'row', alignItems: 'center', paddingLeft: 16 },
  note: { flex: 1, fontSize: 13, lineHeight: 18, color: color.textSecondary },
  removal: { minWidth: 54, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
});
