import { BasePage, tracked } from '@app/components/base';
import { EmptyDataView } from '@app/components/lists';
import { appConstants } from '@app/services/config';
import { globals } from '@app/services/globals';
import { locatePlace } from '@app/services/map';
import type { Refusal } from '@app/services/request/ask';
import { trackEventNames } from '@app/services/strings';
import { createRef } from 'react';
import { View } from 'react-native';
import { NO_DATA } from '../GridTable';
import { type CityGroups, type CityResearchData, groupsOf } from '../research';
import { CityPickerPopup, type CitySection, type ResearchCity } from './CityPickerPopup';
import { ResearchBlocks } from './ResearchBlocks';

const problemOf = ({ body, isTold, message }: Refusal) => (body && isTold ? message : '城市列表请求失败');

/** The research on one city: its economy, people, policies and markets. */
class CityResearch extends BasePage<'customerResearch', { city?: string }, { city?: string }> {
  state = { city: this.props.city };
  private picker = createRef<CityPickerPopup>();

  private cities = this.loaded<CitySection[], (Partial<CitySection> | null)[]>({
    url: () => this.apis.cityList1,
    errorText: problemOf,
    read: (sections) =>
      (sections ?? []).flatMap((section, at) => {
        const data = section?.data?.filter((city) => city?.cityName) ?? [];
        return data.length ? [{ pinYin: section?.pinYin ?? '', key: `${at}`, data }] : [];
      }),
    arrived: (sections) => {
      if (!this.state.city) return this.show(this.usualCity(sections));
      // An answer that is on its way is new enough.
      if (!this.research.isAsking) this.research.refresh();
    },
    failed: (refusal) => {
      // Without a city the page itself says so.
      if (this.state.city && !this.cities.data) this.toast(problemOf(refusal));
      return undefined;
    },
  });

  private research = this.loaded<CityGroups, CityResearchData>({
    url: () => this.apis.crHomeData + encodeURIComponent(this.state.city!),
    failText: '请求失败，请稍后重试',
    read: groupsOf,
  });

  componentDidMount() {
    this.hear('refreshGetCityList', this.cities.load);
    if (!this.state.city) return void this.locate();
    this.research.load();
    this.cities.load();
  }

  /** Begins with the city that the phone is in. When it cannot tell, the list of cities has a usual one. */
  private locate = () =>
    this.busily(async () => {
      const place = await locatePlace().catch(() => undefined);
      if (this.life.isOver) return;
      if (place?.city) {
        this.show(place.city);
        globals.storageUtil.setKeyValue(appConstants.Global_City, place.city).catch(() => {});
      }
      this.cities.load();
    });

  private usualCity(sections: CitySection[]) {
    const { beijing } = this.strings;
    const isListed = sections.some(
      ({ pinYin, data }) => pinYin === 'B' && data.some(({ cityName }) => cityName === beijing),
    );
    return isListed ? beijing : sections[0]?.data[0].cityName;
  }

  private show = (city?: string) => {
    if (city) this.setState({ city }, this.research.restart);
  };

  private chooseCity = () => {
    if (!this.cities.data) this.cities.load();
    this.picker.current?.ModalShow();
  };

  private selectedCity = ({ cityName }: ResearchCity) => this.show(cityName);

  render() {
    const { city } = this.state;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: '城市数据',
          rightButton: this.renderRightButton({
            title: city,
            onPress: this.chooseCity,
          }),
        })}
        {city
          ? this.research.render((groups) => <ResearchBlocks city={city} groups={groups} />)
          : this.cities.render(() => <EmptyDataView message={NO_DATA} />)}
        <CityPickerPopup ref={this.picker} list={this.cities.data ?? []} choosenData={this.selectedCity} />
        {this.renderLoading()}
      </View>
    );
  }
}

export const CityResearchHome = tracked(trackEventNames.Track_CustomerResearch, CityResearch);
