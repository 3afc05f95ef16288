import { BaseComponent } from '@app/components/base';
import { DividerLine } from '@app/components/formRow';
import { FlatList } from '@app/components/kit/FlatList';
import { Overlay } from '@app/components/kit/overlay';
import { SearchField } from '@app/components/kit/SearchField';
import { EmptyDataView } from '@app/components/lists';
import { type AlphabetSection, AlphabetSectionList } from '@app/components/widgets/AlphabetSectionList';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { customerResearchStrings } from '@app/services/strings/customerResearchStrings';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';

export interface ResearchCity {
  cityName: string;
}

export type CitySection = AlphabetSection<ResearchCity>;

interface CityPickerPopupProps {
  list: CitySection[];
  choosenData: (city: ResearchCity) => void;
}

interface State {
  isOpen: boolean;
  /** The list as it was on opening: it does not change under the finger. */
  kept: CitySection[];
  changeText: string;
}

/** The cities to choose from, by their initials or by a part of their names. */
export class CityPickerPopup extends BaseComponent<CityPickerPopupProps, State> {
  state: State = { isOpen: false, kept: [], changeText: '' };

  ModalShow = () => this.setState({ isOpen: true, kept: this.props.list, changeText: '' });
  private close = () => this.setState({ isOpen: false });

  private choose(city: ResearchCity) {
    this.close();
    this.props.choosenData(city);
  }

  private renderCity = ({ item }: { item: ResearchCity }) => (
    <TouchableOpacity role="button" style={styles.city} onPress={() => this.choose(item)}>
      <Text numberOfLines={1} style={styles.name}>
        {item.cityName}
      </Text>
    </TouchableOpacity>
  );

  private renderSections(sections: CitySection[]) {
    return (
      <AlphabetSectionList<ResearchCity>
        sectionData={sections}
        sectionHeight={30}
        itemHeight={40}
        ItemSeparatorComponent
        width={this.windowWidth * 0.7}
        callbackRefresh={() => eventBus.emit('refreshGetCityList')}
        renderItem={this.renderCity}
        renderSectionHeader={({ section }) => <Text style={styles.letter}>{section.pinYin}</Text>}
      />
    );
  }

  private renderMatches(sections: CitySection[], text: string) {
    const cities = sections.flatMap(({ data }) => data).filter(({ cityName }) => cityName.includes(text));
    return (
      <FlatList
        data={cities}
        renderItem={this.renderCity}
        ItemSeparatorComponent={DividerLine}
        keyboardShouldPersistTaps="handled"
        ListEmptyComponent={<EmptyDataView style={styles.empty} />}
      />
    );
  }

  render() {
    const { isOpen, kept, changeText } = this.state;
    const sections = kept.length ? kept : this.props.list;
    const placeholder = customerResearchStrings.searchCityPlaceholder;
    return (
      <Overlay
        open={isOpen}
        animation="slide"
        backdropColor={color.transparentBgBlack}
        label={placeholder}
        onBackdropPress={this.close}
        onBack={this.close}
      >
        <View style={[styles.panel, { width: this.windowWidth * 0.7, paddingTop: globals.statusBarHeight }]}>
          <View style={[styles.search, { height: globals.navBarHeight }]}>
            <SearchField
              value={changeText}
              onChangeText={(text) => this.setState({ changeText: text })}
              placeholder={placeholder}
              style={styles.field}
            />
          </View>
          <View style={styles.list}>
            {changeText ? this.renderMatches(sections, changeText) : this.renderSections(sections)}
          </View>
        </View>
      </Overlay>
    );
  }
}

const styles = StyleSheet.create({
  panel: { flex: 1, alignSelf: 'flex-end', backgroundColor: color.background },
  search: { justifyContent: 'center', paddingHorizontal: 16 },
  field: { backgroundColor: color.container },
  list: { flex: 1, minHeight: 0, backgroundColor: color.container },
  letter: {
    paddingHorizontal: 16,
    fontSize: 14,
    lineHeight: 30,
    color: color.textSecondary,
    backgroundColor: color.background,
  },
  city: { height: 40, justifyContent: 'center', paddingHorizontal: 16 },
  name: { fontSize: 12, color: color.textPrimary },
  empty: { marginTop: 80 },
});
