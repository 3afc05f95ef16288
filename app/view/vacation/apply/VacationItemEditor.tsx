/*
 * Draws the editor of one leave item: a head that folds it and may offer deletion, three picker
 * rows for type, start and end, and the counted days. It changes nothing itself; a choice goes up
 * through `vacationInfoChange` with the item's place and the part, and comes back as new `data`.
 * `PickerTapGuard` decides per row whether a tap opens the picker, asks for the missing choices or
 * does nothing.
 */
import { ValueRow } from '@app/components/form';
import { PickerField } from '@app/components/formRow';
import { TapArea } from '@app/components/formRow/TapArea';
import { Images } from '@app/components/images';
import { Foldable } from '@app/components/kit/Foldable';
import { Image } from '@app/components/kit/Image';
import type { PickerOption } from '@app/components/kit/pickerColumns';
import { services } from '@app/services/registry';
import { appStyles, color } from '@app/services/theme';
import dayjs from 'dayjs';
import { memo, type ReactNode, useState } from 'react';
import { ActivityIndicator, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { LeaveTask, VacationItemRecord } from './leaveForm';
import { canDelete, isFixed, itemLabel, type LeaveChoices, type LeavePart, momentText } from './leaveItems';
import { VacationSelectRow } from './VacationSelectRow';

interface PickerTapGuardProps {
  title: string;
  /**
   * A fixed row shows its content without any reaction to taps.
   */
  isFixed: boolean;
  data: readonly PickerOption[];
  /** Told while there is nothing to choose from. */
  waiting: string;
  onWait: () => void;
  /**
   * One for the type, four for a moment: year, month, day and half of the day.
   */
  cols: number;
  value: string[];
  onChoose: (value: string[]) => void;
  children: ReactNode;
}

/** Opens the picker of a row that may be changed, once its choices are there. */
function PickerTapGuard(props: PickerTapGuardProps) {
  const { title, isFixed, data, waiting, onWait, cols, value, onChoose, children } = props;
  // Checked before the choices, so a row that cannot be changed does not ask the user to wait for
  // them.
  if (isFixed) return children;
  if (!data.length) {
    // Tells the user and asks for the choices again, so that a tap also helps after a failed
    // request.
    const wait = () => {
      services.utils.showMessage(waiting);
      onWait();
    };
    return <TapArea onPress={wait}>{children}</TapArea>;
  }
  // The picked values are turned into texts, as the item stores its parts as a list of strings.
  return (
    <PickerField
      title={title}
      data={data}
      cols={cols}
      value={value}
      onOk={(chosen) => onChoose(chosen.map(String))}
    >
      {children}
    </PickerField>
  );
}

interface VacationItemEditorProps extends LeaveChoices {
  /**
   * Decides together with the item which rows are fixed and whether it can be deleted.
   */
  useType: LeaveTask;
  data: VacationItemRecord;
  /** Its place in the form. */
  id: number;
  pickerForDate: readonly PickerOption[];
  /** A picker was tapped that has nothing to offer yet. */
  onWait: () => void;
  onDelete: () => void;
  /**
   * `id` is the place in the list, which `LeaveItems` uses as an index; it is not the `id` of the
   * record.
   */
  vacationInfoChange: (id: number, part: LeavePart, value: string[]) => void;
}

/**
 * The part names double as keys of the record and as the argument of `vacationInfoChange`. The
 * last text is shown when the row is tapped before its choices have come.
 */
const rows = [
  ['type', '假期类型', '请等待获获取数据'],
  ['start', '开始时间', '请等待初始化时间选择'],
  ['end', '结束时间', '请等待初始化时间选择'],
] as const;

/** One kind of leave over one span. */
export const VacationItemEditor = memo(function VacationItemEditor(props: VacationItemEditorProps) {
  // `memo` pays off only while the props keep their identity. That is why `LeaveItems` passes its
  // handlers as fields and replaces only the record that changed.
  const { useType, data, id, types, halves, pickerForDate, onWait, onDelete, vacationInfoChange } = props;
  const [isOpen, setOpen] = useState(true);
  // Four parts to match the four columns, such as '2024', '03', '05' and the first half. Without
  // halves the last part is empty.
  const today = [...dayjs().format('YYYY-MM-DD').split('-'), halves[0]?.value ?? ''];
  return (
    <View style={styles.ground}>
      <View style={styles.head}>
        <TouchableOpacity
          role="button"
          aria-expanded={isOpen}
          style={styles.title}
          onPress={() => setOpen(!isOpen)}
        >
          <Image
            source={(isOpen ? Images.Rule_trip_showTag : Images.Rule_trip_hideTag).source}
            style={styles.mark}
          />
          <Text style={styles.label}>{itemLabel(id)}</Text>
        </TouchableOpacity>
        {canDelete(useType, data, id) && (
          <TouchableOpacity role="button" style={styles.delete} onPress={onDelete}>
            <Text style={styles.deleteText}>删除</Text>
          </TouchableOpacity>
        )}
      </View>
      <Foldable isOpen={isOpen} duration={100}>
        {rows.map(([part, title, waiting]) => {
          const isType = part === 'type';
          // The type has its name in the first place; a moment has its parts in the order of the
          // picker's columns.
          const value = data[part];
          // An empty moment opens the picker at today, but that is only its starting position: the
          // row shows the real value, and nothing is stored until the user confirms.
          return (
            <PickerTapGuard
              key={part}
              title={title}
              isFixed={isFixed(useType, part, data)}
              data={isType ? types : pickerForDate}
              waiting={waiting}
              onWait={onWait}
              cols={isType ? 1 : 4}
              value={value.length || isType ? value : today}
              onChoose={(chosen) => vacationInfoChange(id, part, chosen)}
            >
              <VacationSelectRow
                title={title}
                mandatory
                value={isType ? value[0] : momentText(value)}
                readOnly={isFixed(useType, part, data)}
              />
            </PickerTapGuard>
          );
        })}
        <ValueRow
          isRight
          label="天数"
          text={data.day === '' ? '' : String(data.day)}
          valueStyle={useType === 'cancel' ? styles.value : undefined}
        />
        {data.fetching && (
          <View style={[StyleSheet.absoluteFill, styles.cover]}>
            <ActivityIndicator size="small" color={color.textPureWhite} />
            <Text style={styles.wait}>正在请求天数</Text>
          </View>
        )}
      </Foldable>
    </View>
  );
});

/**
 * `cover` lies over the folded part while the days are counted, so its rows take no taps until the
 * answer is there. The head stays free and the item can still be folded or deleted.
 */
const styles = StyleSheet.create({
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 44,
    borderColor: color.divider,
    borderBottomWidth: appStyles.cssSize.minSize,
  },
  title: { flex: 1, flexDirection: 'row', alignItems: 'center', minHeight: 44, paddingHorizontal: 16 },
  mark: { width: 12, height: 12, marginRight: 8, resizeMode: 'contain' },
  label: { fontSize: 15, fontWeight: '500', color: color.textPrimary },
  delete: { minHeight: 44, justifyContent: 'center', paddingHorizontal: 16 },
  cover: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0,0,0,0.45)',
  },
  wait: { marginLeft: 8, fontSize: 14, color: color.textPureWhite },
  ground: { backgroundColor: color.container },
  deleteText: { fontSize: 15, color: color.colorAlertButton },
  value: { color: color.textSecondary },
});
