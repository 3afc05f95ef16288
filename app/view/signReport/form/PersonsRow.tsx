import { BaseComponent } from '@app/components/base';
import { MemberGroupField } from '@app/components/form';
import type { PersonEntry } from '../records';

interface PersonsRowProps {
  title: string;
  placeholder: string;
  persons?: readonly PersonEntry[];
  /** So many there may be. */
  most?: number;
  onChange: (persons: PersonEntry[]) => void;
}

/** Other forms, and the picker itself, know people by these names. */
const named = (person: PersonEntry) =>
  person.displayName ? { ...person, userName: person.displayName, userCode: person.id } : person;

/** People who are added with the picker and taken out one by one. */
export class PersonsRow extends BaseComponent<PersonsRowProps> {
  private pick = () => {
    const { persons = [], most = Number.POSITIVE_INFINITY } = this.props;
    const request = {
      currentSelection: persons.map(named),
      multipleSelection: true,
      organizationSelection: false,
    };
    this.utils.selectUsers(request, (chosen) => {
      if (chosen.length > most) return this.toast('审批人员超过上限');
      this.props.onChange(chosen.map(named));
    });
  };

  render() {
    const { title, placeholder, persons = [], onChange } = this.props;
    const group = [...persons];
    return (
      <MemberGroupField
        chipMode
        canIDelete
        title={title}
        placeholder={placeholder}
        group={group}
        deleteCallback={() => onChange(group)}
        onclick={this.pick}
      />
    );
  }
}
