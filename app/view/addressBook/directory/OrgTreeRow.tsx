import { type Colleague, ContactRow } from '@app/components/addressBook/ContactRow';
import { GroupTitleRow } from '@app/components/addressBook/GroupTitleRow';
import { DividerLine } from '@app/components/formRow';
import { color } from '@app/services/theme';
import { nameOf } from '@app/services/tools/plainName';
import { memo } from 'react';
import { StyleSheet, TouchableOpacity } from 'react-native';

interface OrgTreeRowProps {
  item: Colleague;
  /** In place of the department that a person's record names. */
  title?: string;
  callLevel: (organization: Colleague) => void;
}

/** An organisation to open, or a person. */
export const OrgTreeRow = memo(function OrgTreeRow({ item, title, callLevel }: OrgTreeRowProps) {
  if (item.objectType === 'Users') return <ContactRow rowData={item} department={title} />;
  return (
    <TouchableOpacity role="button" style={styles.ground} onPress={() => callLevel(item)}>
      <GroupTitleRow title={nameOf(item)} />
      <DividerLine style={{ marginLeft: 50 }} />
    </TouchableOpacity>
  );
});

const styles = StyleSheet.create({
  ground: { backgroundColor: color.container },
});
