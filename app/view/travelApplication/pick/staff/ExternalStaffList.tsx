import type { DocumentType } from '../records';
import { PersonLine } from './PersonLine';
import { type External, newExternal } from './selection';
import { type NameChange, TravellerNameRow } from './TravellerNameRow';

interface ExternalStaffListProps {
  people: External[];
  paper: DocumentType | null;
  onName: NameChange;
  onChange: (people: External[]) => void;
}

/** People from outside, one line each; the last one stays. */
export function ExternalStaffList({ people, paper, onName, onChange }: ExternalStaffListProps) {
  return people.map((person) => (
    <PersonLine
      key={person.code}
      onAdd={() => onChange([...people, newExternal()])}
      onRemove={() => people.length > 1 && onChange(people.filter((each) => each !== person))}
    >
      <TravellerNameRow person={person} paper={paper} onName={onName} />
    </PersonLine>
  ));
}
