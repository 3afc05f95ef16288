/*
 * Shows the read-only parts of the leave form: the employment facts, the balances, the children
 * and the hint text. They hold no state and work everything out from the model and the user passed
 * in, so they can be rendered before the server has answered. Missing facts then appear as blanks
 * or placeholders, while the balances and the children draw nothing without rows.
 */
import type { UserInfo } from '@app/services/session/types';
import { appStyles, color } from '@app/services/theme';
import { dateText } from '@app/services/tools/days';
import dayjs from 'dayjs';
import { StyleSheet, Text, View } from 'react-native';
import type { LeaveApplyModel } from './leaveForm';

/**
 * Label and model key of each date, in the order shown from left to right. `as const` keeps the
 * keys literal, so that `model[key]` is type-checked.
 */
const points = [
  ['参加工作', 'beginWorkDate'],
  ['入职', 'employedDate'],
  ['转正', 'regularDate'],
] as const;

/**
 * A missing or empty date becomes the placeholder; '2024-03-05' becomes '2024/03/05'.
 */
const dayText = (date: string | undefined) => (date ? dayjs(date).format('YYYY/MM/DD') : 'xxxx/xx/xx');

/**
 * Dropping empty names before joining avoids a stray slash: a company without a department gives
 * just the company. The fixed text appears only when both are missing.
 */
const unitOf = ({ companyName, departmentName }: UserInfo) =>
  [companyName, departmentName].filter(Boolean).join('/') || '职能中心/数据流程中心';

/** Where the user works, and since when. */
export function EmploymentFacts({ model, user }: { model: LeaveApplyModel; user: UserInfo }) {
  // The default turns a missing value into an empty text, so the row keeps its place.
  const line = (label: string, value = '') => (
    <View style={styles.line}>
      <Text style={styles.text}>{label}</Text>
      <Text style={[styles.text, styles.faint]}>{value}</Text>
    </View>
  );
  return (
    <View style={styles.facts}>
      <Text style={styles.text}>{`所属业务组织：${unitOf(user)}`}</Text>
      <View style={styles.points}>
        <View style={styles.way} />
        {points.map(([label, key]) => (
          <View key={key} style={styles.point}>
            <View style={styles.dot} />
            <Text style={styles.text}>{label}</Text>
            <Text style={[styles.text, styles.accent]}>{dayText(model[key])}</Text>
          </View>
        ))}
      </View>
      {line('工作城市', model.workcity)}
      {line('社保缴纳地', model.socialSecurityCity)}
    </View>
  );
}

interface TableProps {
  /**
   * `share` is the flex weight of the column, not a width. The order has to be that of the cells
   * in `rows`.
   */
  columns: ReadonlyArray<readonly [title: string, share: number]>;
  /**
   * A row may not have more cells than there are columns, since each cell looks up its share by
   * its index.
   */
  rows: ReadonlyArray<readonly (string | number)[]>;
}

function Table({ columns, rows }: TableProps) {
  // Draws both the head and the rows, so the same shares apply and the columns line up. The first
  // column stays left-aligned, the others are centred.
  const line = (cells: readonly (string | number)[], isHead: boolean) =>
    cells.map((cell, at) => (
      <Text
        key={at}
        numberOfLines={1}
        style={[
          styles.cell,
          { flex: columns[at][1], color: isHead ? color.textFive : color.textPrimary },
          at > 0 && { textAlign: 'center' },
        ]}
      >
        {cell}
      </Text>
    ));
  return (
    <View style={styles.table}>
      <View style={[styles.cells, styles.ground]}>
        {line(
          columns.map(([title]) => title),
          true,
        )}
      </View>
      {rows.map((row, at) => (
        <View key={at} style={[styles.cells, styles.bottomLine]}>
          {line(row, false)}
        </View>
      ))}
    </View>
  );
}

/**
 * The shares add up to 9, so the type gets 3/9 of the width and the other columns 2/9 each.
 * `LeaveBalances` lists its cells in this order.
 */
const balanceColumns = [
  ['假期类型', 3],
  ['年份', 2],
  ['定额天数', 2],
  ['剩余天数', 2],
] as const;

/** What the user has left of each leave. */
export function LeaveBalances({ model }: { model: LeaveApplyModel }) {
  const { annualLeaveInfoColl, isAssignmentUser, assignmentLeaveInfoColl } = model;
  // The second list counts only for an assignment user. The fallback to an empty list is needed
  // because `false` or undefined cannot be spread into an array.
  const balances = [...(annualLeaveInfoColl ?? []), ...((isAssignmentUser && assignmentLeaveInfoColl) || [])];
  if (!balances.length) return null;
  return (
    <Table
      columns={balanceColumns}
      rows={balances.map((each) => [each.attendenceItemName, each.year, each.totalDays, each.remainingDays])}
    />
  );
}

const childColumns = [
  ['子女姓名', 1],
  ['子女出生日期', 1],
] as const;

/** For whom the user can take parental leave. */
export function Children({ model }: { model: LeaveApplyModel }) {
  // No children, or no model yet, means no card at all instead of an empty table.
  const children = model.childrenInfoModels ?? [];
  if (!children.length) return null;
  return (
    <View style={styles.card}>
      <Text style={styles.heading}>子女信息</Text>
      <Table
        columns={childColumns}
        rows={children.map(({ cnName, birthday }) => [cnName, dateText(birthday, 'YYYY年MM月DD日')])}
      />
    </View>
  );
}

const general = [
  '提示： ',
  '1、请在正式休假前完成休假流程 ',
  '2、员工休完全部年假及福利年假后，方可申请无薪事假 ',
  '3、员工申请完年假后，才可申请福利年假 ',
  '4、假期时间必须连贯才可同时申请年假及福利年假',
].join('\n');

/** The rules that matter for the chosen type. */
export function hintsFor(type: string, { regularDate }: LeaveApplyModel, now = dayjs()) {
  if (type.includes('婚假'))
    return `${general}\n婚假提示：\n【员工休婚假需提前五个工作日发起申请】 申请时间与休假时间间隔五个工作日（不包括当天）才可发起申请。`;
  // Compares whole days and excludes the day itself: with a `regularDate` of 2024-05-10 the extra
  // hint shows on 9 May and is gone on 10 May. Without that date it never shows.
  if (type.includes('事假') && regularDate && now.isBefore(regularDate, 'day'))
    return `${general}\n事假提示：\n【处于试用期的员工，申请无薪事假累计不得超过5个工作日 】`;
  return general;
}

/**
 * `way` runs behind the three dots from 16% to 84% of the width, because three equal columns have
 * their centres at about 16.7% and 83.3%. With another number of `points` both ends would have to
 * move.
 */
const styles = StyleSheet.create({
  facts: { padding: 16 },
  text: { fontSize: 13, lineHeight: 20, color: color.textPrimary },
  points: { flexDirection: 'row', marginVertical: 14 },
  way: { position: 'absolute', top: 4, left: '16%', right: '16%', height: 1, backgroundColor: color.divider },
  point: { flex: 1, alignItems: 'center' },
  dot: { width: 9, height: 9, marginBottom: 6, borderRadius: 5, backgroundColor: color.primary },
  line: { flexDirection: 'row', justifyContent: 'space-between', paddingVertical: 4 },
  table: { paddingHorizontal: 16, paddingBottom: 12 },
  cells: { flexDirection: 'row', alignItems: 'center', minHeight: 34, paddingHorizontal: 8 },
  cell: { fontSize: 13 },
  heading: { paddingHorizontal: 16, paddingVertical: 10, fontSize: 15, color: color.textPrimary },
  faint: { color: color.textFive },
  accent: { color: color.primary },
  ground: { backgroundColor: color.background },
  bottomLine: { borderColor: color.divider, borderBottomWidth: appStyles.cssSize.minSize },
  card: { backgroundColor: color.container },
});
