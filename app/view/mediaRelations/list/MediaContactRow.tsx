import { appStyles, color } from '@app/services/theme';
import { memo } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { FestivalChips } from '../FestivalChips';
import type { HolidayMaintainItem, YearHolidayMaintainInfo } from '../festivals';

export interface MediaListEntry {
  basicDate: {
    code: string;
    name?: string;
    position?: string;
    /** Field of work. */
    superWork?: string;
    mediaName?: string;
  };
  /** Of the festival that the list is compared by. */
  compareInfo?: { status?: boolean; year?: string | number; holiday?: string };
  yearHolidayMaintainInfo?: YearHolidayMaintainInfo;
}

interface MediaContactRowProps {
  item: MediaListEntry;
  onOpen: (code: string) => void;
  onTurn: (item: HolidayMaintainItem) => void;
}

/** A contact at a newspaper or a station, with the festivals of a year. */
export const MediaContactRow = memo(function MediaContactRow({ item, onOpen, onTurn }: MediaContactRowProps) {
  const { basicDate, compareInfo, yearHolidayMaintainInfo } = item;
  const { code, name, position, superWork, mediaName = '' } = basicDate;
  return (
    <View style={styles.row}>
      <TouchableOpacity style={styles.contact} onPress={() => onOpen(code)}>
        <View style={styles.line}>
          <Text numberOfLines={1} style={styles.name}>
            {name}
          </Text>
          <Text numberOfLines={1} style={styles.work}>
            {[position, superWork].filter(Boolean).join(' | ')}
          </Text>
        </View>
        <View style={styles.line}>
          <Text numberOfLines={1} style={styles.media}>{`媒体名称：${mediaName}`}</Text>
          {compareInfo && (
            <Text style={[styles.compared, compareInfo.status && styles.done]}>
              {[compareInfo.year, compareInfo.holiday]}
            </Text>
          )}
        </View>
      </TouchableOpacity>
      <FestivalChips items={yearHolidayMaintainInfo?.holidayInfo} onTurn={onTurn} />
    </View>
  );
});

const styles = StyleSheet.create({
  row: {
    paddingHorizontal: 16,
    paddingBottom: 12,
    borderBottomWidth: appStyles.cssSize.minSize,
    borderColor: color.divider,
    backgroundColor: color.container,
  },
  contact: { paddingVertical: 12, gap: 6, marginHorizontal: -16, paddingHorizontal: 16 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  name: { flex: 1, fontSize: 16, lineHeight: 22, fontWeight: 'bold', color: color.textPrimary },
  work: { flex: 1, fontSize: 13, lineHeight: 20, textAlign: 'right', color: color.textPrimary },
  media: { flex: 1, fontSize: 13, lineHeight: 20, color: color.textLevel },
  compared: { fontSize: 13, lineHeight: 20, color: color.textSecondary },
  done: { color: color.questionnaireText },
});
