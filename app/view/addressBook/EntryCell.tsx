import { GroupTitleRow } from '@app/components/addressBook/GroupTitleRow';
import { isLabel, isOrganization, type PersonEntry } from '@app/services/personSelection';
import { View } from 'react-native';
import { LabelTexts } from './LabelTexts';
import { PickerPersonCell } from './picker/rows';

/** What a chosen entry is called when the user is asked about it. */
export const kindOf = (entry: PersonEntry) =>
  isLabel(entry) ? '标签' : isOrganization(entry) ? '群组' : '成员';

interface CellProps {
  entry: PersonEntry;
  /** Behind an organisation stands how many persons it holds. */
  hasCount?: boolean;
}

/** A label, an organisation or a person among others that were chosen. */
export function EntryCell({ entry, hasCount }: CellProps) {
  if (isLabel(entry)) return <LabelTexts label={entry} />;
  if (!isOrganization(entry)) {
    const isOfOrganization = entry.dataType === 'orgFwUsers';
    return (
      <PickerPersonCell rowData={entry} departmentName={isOfOrganization ? entry.displayName : undefined} />
    );
  }
  const { displayName = '', userCount = 0 } = entry;
  return (
    <View style={{ height: 54 }}>
      <GroupTitleRow title={hasCount ? `${displayName}(${userCount})` : displayName} />
    </View>
  );
}
