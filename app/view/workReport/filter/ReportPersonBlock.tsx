import { BaseComponent } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import type { PersonEntry, PersonPickerRequest, SelectChoose } from '@app/services/personSelection';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';

/** Somebody whose reports are looked for, by the name that the server knows. */
export interface ReportPerson {
  name: string;
  /** Of somebody from the address book. */
  userName?: string;
}

interface BlockProps {
  name: string;
  /** Above the persons of the last reports. */
  title: string;
  /** The page that the address book leads back to. */
  pageScene: string;
  data: readonly ReportPerson[];
  chooseData: readonly ReportPerson[];
  chooseClick: (chosen: ReportPerson[]) => void;
  /** What the page got from the address book when the choice was confirmed in the list of the chosen. */
  selectChoose?: SelectChoose;
}

const without = (persons: readonly ReportPerson[], name: string) =>
  persons.filter((person) => person.name !== name);

/** Persons to choose, from those of the last reports and from the address book. */
export class ReportPersonBlock extends BaseComponent<BlockProps> {
  componentDidUpdate(before: BlockProps) {
    const { selectChoose, name } = this.props;
    if (selectChoose && selectChoose !== before.selectChoose && selectChoose.editIndex === name)
      this._onSelectAddressCallback(selectChoose.choosenData);
  }

  private chooseBook = () => {
    const request: PersonPickerRequest = {
      title: '选择人员',
      isMore: true,
      canSelectedGroup: false,
      isEmail: true,
      choosenData: [],
      fromPageScene: this.props.pageScene,
      // A page has two of these blocks, and the answer comes back to the page.
      editIndex: this.props.name,
      parentBack: this._onSelectAddressCallback,
    };
    this.router.jumpToPage('addressBookSelectPage', request);
  };

  private _onSelectAddressCallback = (persons: (PersonEntry & { logonName?: string })[] | null) => {
    const { chooseData, chooseClick } = this.props;
    const added = (persons ?? []).map(({ name, logonName, displayName }) => ({
      name: name || logonName || '',
      userName: displayName,
    }));
    const names = new Set(added.map(({ name }) => name));
    chooseClick([...chooseData.filter(({ name }) => !names.has(name)), ...added]);
  };

  private renderChosen = (person: ReportPerson, at: number) => (
    <TouchableOpacity
      key={at}
      role="button"
      aria-label={`删除${person.name}`}
      onPress={() => this.props.chooseClick(this.props.chooseData.filter((each) => each !== person))}
    >
      <Text style={[styles.name, styles.accent]}>{person.name}</Text>
    </TouchableOpacity>
  );

  private renderRecent = ({ name }: ReportPerson) => {
    const { chooseData, chooseClick } = this.props;
    const isOn = chooseData.some((person) => person.name === name);
    const { d_screening, d_screening_s } = this.Images;
    return (
      <TouchableOpacity
        key={name}
        role="checkbox"
        aria-checked={isOn}
        style={styles.recent}
        onPress={() => chooseClick(isOn ? without(chooseData, name) : [...chooseData, { name }])}
      >
        <Image source={(isOn ? d_screening_s : d_screening).source} style={styles.tick} />
        <Text style={[styles.name, styles.plain]}>{name}</Text>
      </TouchableOpacity>
    );
  };

  render() {
    const { name, title, data, chooseData } = this.props;
    return (
      <View style={styles.ground}>
        <TouchableOpacity role="button" style={styles.head} onPress={this.chooseBook}>
          <Text style={styles.text}>{name}</Text>
          <Text style={styles.hint}>(点击人员可删除)</Text>
          <Text style={styles.link}>去选择</Text>
          <Image source={this.Images.rightB.source} style={styles.arrow} />
        </TouchableOpacity>
        {chooseData.length > 0 && <View style={styles.names}>{chooseData.map(this.renderChosen)}</View>}
        {data.length > 0 && (
          <View style={styles.shade}>
            <Text style={styles.title}>{title}</Text>
            <View style={styles.names}>{data.map(this.renderRecent)}</View>
          </View>
        )}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  head: { minHeight: 48, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center' },
  hint: { flex: 1, marginLeft: 6, fontSize: 12, color: color.textSecondary },
  arrow: { width: 14, height: 14, marginLeft: 4, resizeMode: 'contain' },
  names: { paddingHorizontal: 16, paddingBottom: 8, flexDirection: 'row', flexWrap: 'wrap', columnGap: 20 },
  name: { fontSize: 14, lineHeight: 36 },
  recent: { minWidth: 76, flexDirection: 'row', alignItems: 'center', gap: 6 },
  tick: { width: 16, height: 16, resizeMode: 'contain' },
  title: { paddingHorizontal: 16, paddingTop: 8, fontSize: 13, lineHeight: 20, color: color.textSecondary },
  accent: { color: color.primary },
  plain: { color: color.textPrimary },
  ground: { backgroundColor: color.container },
  text: { fontSize: 15, fontWeight: 'bold', color: color.textPrimary },
  link: { fontSize: 14, color: color.primary },
  shade: { backgroundColor: color.background },
});
