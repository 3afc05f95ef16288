/*
 * Lets the user pick the people to notify and shows their names in one row. The current persons
 * are translated into the picker's field names, and `personOf` translates the picks back before
 * they replace the whole list.
 */
import { BaseComponent } from '@app/components/base';
import { host } from '@app/services/native/host';
import type { StyleProp, ViewStyle } from 'react-native';
import type { NotifiedPerson } from './leaveForm';
import { VacationSelectRow } from './VacationSelectRow';

const personOf = (picked: Record<string, any>): NotifiedPerson => {
  // Without `objectType` and `tag` the pick counts as 'Users', and so does 'Convert'; other values
  // pass unchanged.
  const objectType = picked.objectType ?? picked.tag ?? 'Users';
  return {
    checked: true,
    displayName: picked.displayName ?? picked.name,
    fullPath: picked.fullPath ?? '',
    id: picked.id ?? picked.code,
    objectClass: 'USERS',
    objectType: objectType === 'Convert' ? 'Users' : objectType,
  };
};

interface NotifiedRowProps {
  persons: readonly NotifiedPerson[];
  onChange: (persons: NotifiedPerson[]) => void;
  style?: StyleProp<ViewStyle>;
}

/** Who is told of the leave. */
export class NotifiedRow extends BaseComponent<NotifiedRowProps> {
  private choose = () => {
    host.Keyboard.dismiss();
    // `name` and `code` are the fields that `personOf` falls back to, so a person handed in this
    // way can be read back.
    const currentSelection = this.props.persons.map(({ displayName, id, objectType }) => ({
      name: displayName,
      code: id,
      objectType,
    }));
    // The answer is ignored if the row is gone by then.
    this.utils.selectUsers(
      { currentSelection, multipleSelection: true, organizationSelection: false },
      (chosen) => this.life.isOver || this.props.onChange(chosen.map(personOf)),
    );
  };

  render() {
    const { persons, style } = this.props;
    return (
      <VacationSelectRow
        title="休假通知人"
        value={persons.map(({ displayName }) => displayName).join(',')}
        onPress={this.choose}
        style={style}
      />
    );
  }
}
