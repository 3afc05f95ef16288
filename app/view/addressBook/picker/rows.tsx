/*
 * Draws the picker's rows for persons, organisations and labels, each with its tick. The rows keep
 * no state: marks come in as isMarked, and a tap hands the row's own record back through a
 * callback. A tree row passes persons on to the contact row, while organisations and labels
 * separate the tick, which chooses, from the title, which opens. The exported rows are memoized,
 * so a change shows only when it arrives as a new prop value, not when a record is altered in
 * place.
 */
import { Avatar } from '@app/components/addressBook/Avatar';
import { GroupTitleRow } from '@app/components/addressBook/GroupTitleRow';
import { DividerLine } from '@app/components/formRow';
import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import {
  isOrganization,
  isPerson,
  isPreset,
  type PersonalLabel,
  type PersonEntry,
} from '@app/services/personSelection';
import { color } from '@app/services/theme';
import { words } from '@app/services/tools/words';
import { memo } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { isLeaf } from './marks';

/**
 * Only a picture: the role and the checked state belong to the touchable around it.
 */
export const CheckMark = ({ isMarked }: { isMarked: boolean }) => (
  <Image
    source={(isMarked ? Images.ic_travelSelected : Images.ic_travelSelect).source}
    style={styles.check}
  />
);

interface CellProps {
  rowData: PersonEntry;
  /** In place of those of the record. */
  name?: string;
  /**
   * Unlike name, this only fills in when the record has no departmentName of its own.
   */
  departmentName?: string;
  /**
   * Left out, it follows the record's deleteEnable.
   */
  isFixed?: boolean;
}

/** Photo, name and department of a person. Whoever must stay chosen stands on blue. */
export function PickerPersonCell(props: CellProps) {
  // Only an explicit false in deleteEnable gives the blue ground; a record without the field
  // counts as free. An isFixed that is passed in wins, even when it is false.
  const { rowData, name, departmentName, isFixed = rowData.deleteEnable === false } = props;
  // The photo goes by id, and by userCode when the id is missing or empty.
  const { id, userCode } = rowData;
  return (
    <View style={[styles.cell, isFixed && styles.ground]}>
      <Avatar id={id || userCode || ''} />
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.name}>
          {name || rowData.displayName || rowData.name}
        </Text>
        <Text numberOfLines={1} style={styles.small}>
          {rowData.departmentName || departmentName || rowData.fullPath || rowData.department}
        </Text>
      </View>
    </View>
  );
}

interface ContactRowProps {
  rowData: PersonEntry;
  /**
   * The tick is drawn from this in both modes, but announced as a checked state only with isMore.
   */
  isMarked: boolean;
  /** Several are chosen, by ticks; otherwise a tap is the choice. */
  isMore?: boolean;
  onClick: (entry: PersonEntry) => void;
  /**
   * Where the divider stands; below the row unless told otherwise.
   */
  line?: 'above' | 'below' | 'none';
}

/** A person to choose. Among the frequent contacts an organisation can stand, too. */
export const PickerContactRow = memo(function PickerContactRow(props: ContactRowProps) {
  // The role follows isMore: a checkbox with its state when several can be chosen, a plain button
  // otherwise. The tests find the rows by these roles.
  const { rowData, isMarked, isMore, onClick, line = 'below' } = props;
  return (
    <TouchableOpacity
      role={isMore ? 'checkbox' : 'button'}
      aria-checked={isMore ? isMarked : undefined}
      style={styles.card}
      onPress={() => onClick(rowData)}
    >
      {line === 'above' && <DividerLine style={styles.line} />}
      <View style={styles.person}>
        <CheckMark isMarked={isMarked} />
        {isPerson(rowData) ? (
          <PickerPersonCell rowData={rowData} isFixed={isPreset(rowData)} />
        ) : (
          <GroupTitleRow title={rowData.displayName ?? ''} />
        )}
      </View>
      {line === 'below' && <DividerLine style={styles.line} />}
    </TouchableOpacity>
  );
});

interface CheckAreaProps {
  /**
   * Not drawn here: it names the checkbox for screen readers, as the visible title belongs to the
   * touchable beside it.
   */
  title: string;
  isMarked: boolean;
  onPress: () => void;
}

/** The mark of a group, beside a title that opens it. */
const CheckArea = ({ title, isMarked, onPress }: CheckAreaProps) => (
  <TouchableOpacity
    role="checkbox"
    aria-checked={isMarked}
    aria-label={title}
    style={styles.checkArea}
    onPress={onPress}
  >
    <CheckMark isMarked={isMarked} />
  </TouchableOpacity>
);

interface TreeRowProps {
  item: PersonEntry;
  isMarked: boolean;
  isMore?: boolean;
  /** Some rows of the level bear a mark: the titles of all stand below each other. */
  isIndented?: boolean;
  /** Chooses the entry, or takes it back. */
  onClickOrgData: (entry: PersonEntry) => void;
  /** Opens an organisation. */
  callLevel: (entry: PersonEntry) => void;
}

/** An organisation to open and, when it has none below it, to choose as a whole; or a person to choose. */
export const PickerTreeRow = memo(function PickerTreeRow(props: TreeRowProps) {
  const { item, isMarked, isMore, isIndented, onClickOrgData, callLevel } = props;
  // With single choice no organisation gets a mark, so it can only be opened. With isMore only a
  // leaf gets one; the others are indented instead when isIndented is set.
  const hasMark = isMore && isLeaf(item);
  // Persons leave here, and their whole row is the target of the tap; there is nothing to open.
  if (!isOrganization(item)) {
    return <PickerContactRow rowData={item} isMarked={isMarked} isMore={isMore} onClick={onClickOrgData} />;
  }
  // Serves as the visible title and as the name of the checkbox. A userCount of 4 gives
  // "移动应用组(4)"; a missing one shows as 0.
  const title = words`${item.displayName}(${item.userCount ?? 0})`;
  return (
    <View style={styles.card}>
      <View style={styles.organization}>
        {hasMark && <CheckArea title={title} isMarked={isMarked} onPress={() => onClickOrgData(item)} />}
        <TouchableOpacity
          role="button"
          style={[styles.fill, isIndented && !hasMark && styles.unmarked]}
          onPress={() => callLevel(item)}
        >
          <GroupTitleRow title={title} />
        </TouchableOpacity>
      </View>
      <DividerLine style={isIndented ? styles.line : styles.shortLine} />
    </View>
  );
});

interface LabelRowProps {
  data: PersonalLabel;
  isMarked: boolean;
  isMore?: boolean;
  onClickLabel: (label: PersonalLabel) => void;
  /** Shows the members. */
  onOpen: (label: PersonalLabel) => void;
  /**
   * Leaves out the divider, which for labels stands above the row.
   */
  hiddenSeparate?: boolean;
}

/** A label to choose as a whole, or to open. */
export const PickerLabelRow = memo(function PickerLabelRow(props: LabelRowProps) {
  const { data, isMarked, isMore, onClickLabel, onOpen, hiddenSeparate } = props;
  // The defaults let a label without a name or a list still be drawn, with nothing in their place.
  const { name = '', count, list = [] } = data;
  // A count of 0 is kept, and only a missing one falls back to the length of the list. The name
  // "A\nB" with three members and no count becomes "AB(3)".
  const title = `${name.replace('\n', '')}(${count ?? list.length})`;
  return (
    <View style={styles.card}>
      {!hiddenSeparate && <DividerLine style={isMore ? styles.line : styles.shortLine} />}
      <View style={styles.label}>
        {isMore && <CheckArea title={title} isMarked={isMarked} onPress={() => onClickLabel(data)} />}
        <TouchableOpacity role="button" style={styles.labelTexts} onPress={() => onOpen(data)}>
          <Text numberOfLines={1} style={styles.name}>
            {title}
          </Text>
          <Text numberOfLines={1} style={styles.small}>
            {list.map(({ displayName }) => words`${displayName} `).join('')}
          </Text>
        </TouchableOpacity>
      </View>
    </View>
  );
});

/**
 * The measures depend on each other. The check area takes 46 - 8 = 38, the same as the padding of
 * unmarked, so titles with and without a tick line up. The divider's 54 is 16 + 22 + 16: the left
 * edge, the tick and the padding before the text. The area overlaps the title by 8, and its zIndex
 * keeps that strip for the tick.
 */
const styles = StyleSheet.create({
  fill: { flex: 1, minWidth: 0 },
  check: { width: 22, height: 22 },
  // Wide enough for a finger, over the edge of the title.
  checkArea: {
    width: 46,
    height: '100%',
    marginRight: -8,
    paddingLeft: 16,
    justifyContent: 'center',
    zIndex: 1,
  },
  unmarked: { paddingLeft: 38 },
  person: { height: 70, paddingLeft: 16, flexDirection: 'row', alignItems: 'center' },
  cell: { flex: 1, minHeight: 70, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1, minWidth: 0, marginLeft: 12, gap: 4 },
  name: { fontSize: 16, lineHeight: 22, color: color.textPrimary },
  small: { fontSize: 12, lineHeight: 17, color: color.textSecondary },
  organization: { height: 54, flexDirection: 'row', alignItems: 'center' },
  label: { height: 70, flexDirection: 'row', alignItems: 'center' },
  labelTexts: {
    flex: 1,
    minWidth: 0,
    height: '100%',
    paddingHorizontal: 16,
    justifyContent: 'center',
    gap: 4,
  },
  line: { marginLeft: 54 },
  shortLine: { marginLeft: 16 },
  ground: { backgroundColor: color.colorBlueLight },
  card: { backgroundColor: color.container },
});
