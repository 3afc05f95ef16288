import { useBasicApi } from '@app/components/base';
import { DividerLine } from '@app/components/formRow';
import { Image } from '@app/components/kit/Image';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import type { DocumentType } from '../records';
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
  const { Images } = useBasicApi();
  const remove = ({ code }: External) =>
    people.length > 1 && onChange(people.filter((person) => person.code !== code));
  return people.map((person) => (
    <View key={person.code}>
      <View style={styles.row}>
        <TravellerNameRow person={person} paper={paper} onName={onName} />
        <TouchableOpacity
          role="button"
          aria-label="添加外部人员"
          hitSlop={8}
          onPress={() => onChange([...people, newExternal()])}
        >
          <Image source={Images.Rule_ContactAddd.source} style={styles.icon} />
        </TouchableOpacity>
        <TouchableOpacity
          role="button"
          aria-label="删除外部人员"
          hitSlop={8}
          onPress={() => remove(person)}
          style={{ marginLeft: 14 }}
        >
          <Image source={Images.Rule_ContactAdd.source} style={styles.icon} />
        </TouchableOpacity>
      </View>
      <DividerLine />
    </View>
  ));
}

const styles = StyleSheet.create({
  row: { minHeight: 44, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center' },
  icon: { width: 22, height: 22 },
});
