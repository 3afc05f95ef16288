import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { objectTypeOf } from '@app/services/personSelection';
import { nameOf } from '@app/services/tools/plainName';
import { TouchableOpacity } from 'react-native';
import { BaseComponent } from '../../base';
import type { PeopleField } from '../fields';
import { ValueLine } from '../rows/Line';
import type { RowProps } from '../rows/props';
import { MemberGroupField } from './MemberGroupField';

/** The picker marks whom it gave itself. */
const asPicked = (person: any) => ({
  ...person,
  id: person.id || person.code,
  displayName: nameOf(person),
  objectType: objectTypeOf(person),
});

const asItIs = (person: any) => person;

/** One colleague, or several who can be taken out again one by one. */
export class PeopleRow extends BaseComponent<RowProps<PeopleField<any>>> {
  private get people(): any[] {
    const { field, value } = this.props;
    if (field.isOne) return value ? [value] : [];
    return [...(value ?? [])];
  }

  private pick = () => {
    const { field, value, set, isFixed } = this.props;
    if (isFixed) return;
    host.Keyboard.dismiss();
    if (field.pick) return field.pick(value, set);
    const { isOne, most, withoutOwn, hasOrganizations = false, keep = asItIs } = field;
    this.utils.selectUsers(
      {
        currentSelection: isOne ? undefined : this.people.map(asPicked),
        multipleSelection: !isOne,
        organizationSelection: hasOrganizations,
        maxNumber: most,
      },
      (chosen) => {
        if (this.life.isOver) return;
        const people = chosen
          .filter(({ id }) => !withoutOwn || id !== globals.userInfo?.id)
          .map((person) => keep({ ...person, objectType: objectTypeOf(person) }));
        if (!isOne) set(people);
        else if (people.length) set(people[0]);
      },
    );
  };

  render() {
    const { field, value: _, set, isFixed, ...look } = this.props;
    const { label, placeholder = isFixed ? '' : `请选择${label}`, hint, isOne, isShared, short } = field;
    const { people } = this;
    if (isOne) {
      const text = people.map(nameOf).join();
      return (
        <TouchableOpacity role="button" disabled={isFixed} onPress={this.pick}>
          <ValueLine {...look} label={label} text={text} placeholder={placeholder} hasArrow={!isFixed} />
        </TouchableOpacity>
      );
    }
    return (
      <MemberGroupField
        group={people}
        title={label}
        hint={hint && `  ${hint}`}
        number={field.isCounted ? people.length : undefined}
        removesAtOnce={field.removesAtOnce}
        mark={field.mark}
        stays={field.stays}
        vereist={look.isRequired}
        placeholder={placeholder}
        isUnique={isShared}
        numberOfLines={short?.lines}
        more={short?.more}
        canIDelete={!isFixed}
        deleteCallback={() => set(people)}
        onclick={this.pick}
      />
    );
  }
}
