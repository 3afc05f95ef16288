import { BaseComponent } from '@app/components/base';
import { FlatList } from '@app/components/kit/FlatList';
import { Image } from '@app/components/kit/Image';
import { EmptyDataView, NetworkErrorView } from '@app/components/lists';
import { AddressBookControlApi as apis } from '@app/services/api/AddressBookControlApi';
import { keyOf, overLimit, type PersonalLabel, type PersonEntry } from '@app/services/personSelection';
import type { Refusal } from '@app/services/request/ask';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { areContactsMarked, chooseAll, chooseNone, holdsPreset, isMarked, toggle } from './marks';
import { PickerContactRow, PickerLabelRow } from './rows';
import { type PickerTab, problemOf, type TabProps } from './tabs';

interface State {
  labels: readonly PersonalLabel[];
  contacts: readonly PersonEntry[];
  isLoaded: boolean;
  problem?: string;
  /** Sections whose rows are hidden. */
  folded: readonly string[];
}

const LABELS = '我的标签';
const CONTACTS = '常用联系人';

type Row =
  | { section: string }
  | { label: PersonalLabel; isFirst: boolean }
  | { person: PersonEntry; isFirst: boolean };

/** The user's labels and frequent contacts. */
export class ContactsTab extends BaseComponent<TabProps, State> implements PickerTab {
  state: State = { labels: [], contacts: [], isLoaded: false, folded: [] };

  enter = () => {
    if (this.state.isLoaded) this.props.setAll(areContactsMarked(this.entries));
    else this.loadLabels();
  };

  toggleAll = (isAll: boolean) => {
    const { labels, contacts } = this.state;
    if (!this.entries.length) return undefined;
    if (isAll) {
      for (const section of [labels, contacts]) if (!holdsPreset(section)) chooseNone(section);
    } else {
      const refusal = chooseAll(this.entries, this.props.request);
      if (refusal) return refusal;
    }
    this.props.setAll(!isAll);
    this.props.changed();
    return undefined;
  };

  private get entries() {
    return [...this.state.labels, ...this.state.contacts];
  }

  private failed = (_: string, refusal: Refusal) => this.setState({ problem: problemOf(refusal) });

  private loadLabels = () => {
    this.setState({ problem: undefined });
    this.props.load<PersonalLabel[] | null>({
      url: apis.labelListData,
      take: (labels) => this.loadContacts(labels ?? []),
      failed: this.failed,
    });
  };

  private loadContacts(labels: PersonalLabel[]) {
    this.props.load<PersonEntry[] | null>({
      url: apis.oftenContactsNew,
      take: (contacts) =>
        this.setState(
          {
            labels: labels.map((label) => ({ ...label, list: label.list ?? [] })),
            contacts: contacts ?? [],
            isLoaded: true,
          },
          this.enter,
        ),
      failed: this.failed,
    });
  }

  private checkLabel = (label: PersonalLabel) => {
    const refusal = isMarked(label) ? undefined : overLimit([label]);
    if (refusal) return this.toast(refusal);
    if (isMarked(label)) this.props.setAll(false);
    toggle(label);
    this.props.changed();
  };

  private openLabel = (label: PersonalLabel) => {
    const { request, changed } = this.props;
    const { isMore, title, editIndex, fromPageScene, selectShareUsers } = request;
    this.router.jumpToPage('selectLabelMembers', {
      data: label,
      list: label.list,
      selected: isMarked(label),
      fromInputName: title,
      isMore,
      editIndex,
      fromPageScene,
      selectShareUsers,
      isLastSelected: [],
      callbackLabel: changed,
    });
  };

  private fold(section: string) {
    this.setState(({ folded }) => ({
      folded: folded.includes(section) ? folded.filter((each) => each !== section) : [...folded, section],
    }));
  }

  private get rows(): Row[] {
    const { labels, contacts, folded } = this.state;
    return [
      { section: LABELS },
      ...(folded.includes(LABELS) ? [] : labels.map((label, at) => ({ label, isFirst: !at }))),
      { section: CONTACTS },
      ...(folded.includes(CONTACTS) ? [] : contacts.map((person, at) => ({ person, isFirst: !at }))),
    ];
  }

  private renderSection(section: string) {
    const isFolded = this.state.folded.includes(section);
    const arrow = isFolded ? this.Images.addressBook_arrowUp : this.Images.addressBook_arrowDown;
    return (
      <View style={styles.section}>
        <Text role="heading" aria-level={2} style={styles.name}>
          {section}
        </Text>
        <TouchableOpacity
          role="button"
          aria-label={`${isFolded ? '展开' : '收起'}${section}`}
          aria-expanded={!isFolded}
          style={styles.arrowArea}
          onPress={() => this.fold(section)}
        >
          <Image source={arrow.source} style={styles.arrow} />
        </TouchableOpacity>
      </View>
    );
  }

  private renderRow = ({ item: row }: { item: Row }) => {
    if ('section' in row) return this.renderSection(row.section);
    if ('label' in row) {
      return (
        <PickerLabelRow
          data={row.label}
          isMarked={isMarked(row.label)}
          isMore={this.props.request.isMore}
          onClickLabel={this.checkLabel}
          onOpen={this.openLabel}
          hiddenSeparate={row.isFirst}
        />
      );
    }
    return (
      <PickerContactRow
        rowData={row.person}
        isMarked={isMarked(row.person)}
        isMore={this.props.request.isMore}
        onClick={this.props.tap}
        line={row.isFirst ? 'none' : 'above'}
      />
    );
  };

  render() {
    const { isLoaded, problem, labels, contacts } = this.state;
    if (problem) return <NetworkErrorView errMessage={problem} onRetry={this.loadLabels} />;
    if (!isLoaded) return <View />;
    return (
      <FlatList
        data={this.rows}
        renderItem={this.renderRow}
        keyExtractor={(row, at) =>
          'section' in row
            ? row.section
            : 'label' in row
              ? `l${row.label.code}`
              : `p${keyOf(row.person) || at}`
        }
        usualRowHeight={70}
        ListFooterComponent={labels.length || contacts.length ? null : <EmptyDataView style={styles.empty} />}
      />
    );
  }
}

const styles = StyleSheet.create({
  section: { height: 40, flexDirection: 'row', alignItems: 'center' },
  name: { flex: 1, paddingLeft: 16, fontSize: 14, color: color.textLevel },
  arrowArea: { flex: 1, height: 40, paddingRight: 16, alignItems: 'flex-end', justifyContent: 'center' },
  arrow: { width: 16, height: 16, resizeMode: 'contain' },
  empty: { marginTop: 60 },
});
