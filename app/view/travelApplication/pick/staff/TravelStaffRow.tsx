/*
 * Draws one section of colleagues to choose from and, under a chosen one, the fields for their
 * names when a document is needed. The section hands its handlers on unchanged to a memoized row
 * per person. Taps and typed names go up with the person's code, and the result comes back down as
 * new section data; no selection is held here.
 */
import { useBasicApi } from '@app/components/base';
import { DividerLine } from '@app/components/formRow';
import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import { memo } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { DocumentType } from '../records';
import type { Candidate, Section } from './selection';
import { type NameChange, TravellerNameRow } from './TravellerNameRow';

interface StaffHandlers {
  /** Their names are asked for. */
  isByDocument: boolean;
  /** On which they stand; null where nobody knows of any. */
  paper: DocumentType | null;
  /** One colleague only: with others from outside. */
  isAlone: boolean;
  /**
   * Has to stay the same function between renders, as does onName: memo compares the props one by
   * one, so a fresh function would redraw the whole list at a key press.
   */
  onTap: (code: string) => void;
  onName: NameChange;
}

/** A key press in one name draws one person anew. */
const PersonRow = memo(
  ({ person, isByDocument, paper, isAlone, onTap, onName }: StaffHandlers & { person: Candidate }) => {
    const { Images } = useBasicApi();
    // A candidate who was never tapped has no isSelected; the default gives aria-checked a real
    // false.
    const { code, name, isSelected = false } = person;
    return (
      <>
        <TouchableOpacity
          role={isAlone ? 'radio' : 'checkbox'}
          aria-checked={isSelected}
          style={styles.person}
          onPress={() => onTap(code)}
        >
          <Image
            source={(isSelected ? Images.Rule_travelSelected : Images.Rule_travelSelect).source}
            style={styles.mark}
          />
          <Text numberOfLines={1} style={styles.name}>
            {name}
          </Text>
        </TouchableOpacity>
        {isSelected && isByDocument && (
          <View style={styles.names}>
            <TravellerNameRow person={person} paper={paper} onName={onName} />
          </View>
        )}
        <DividerLine />
      </>
    );
  },
);

/** Colleagues of one range of grades under its name, or all of them. */
export function TravelStaffRow({
  section: { title, data },
  ...handlers
}: StaffHandlers & { section: Section }) {
  // A grade without people leaves neither its title nor a gap behind.
  if (!data.length) return null;
  // The gap of 10 parts one grade from the next; the single list without a title ends without it.
  return (
    <View style={{ marginBottom: title ? 10 : 0, backgroundColor: color.container }}>
      {title && (
        <>
          <Text style={styles.title}>{title}</Text>
          <DividerLine />
        </>
      )}
      {data.map((person) => (
        <PersonRow key={person.code} person={person} {...handlers} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  title: { paddingHorizontal: 16, fontSize: 13, lineHeight: 30, color: color.textSecondary },
  person: { minHeight: 44, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center' },
  mark: { width: 22, height: 22 },
  name: { flex: 1, marginLeft: 10, fontSize: 15, color: color.textPrimary },
  names: { paddingLeft: 48, paddingRight: 8, flexDirection: 'row' },
});
