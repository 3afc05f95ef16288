/*
 * Answers two research calls from the city list: one groups city names by pinyin, the other
 * gathers the figures of one city. A name that is not in the list still gets a full answer, with
 * empty lists and nulls, rather than a refusal.
 */
import { type Feature, ok } from '../types';
import { cities } from './cities';
import { benchmarkOf, economyOf, landOf, newHousingOf, policyOf, populationOf } from './markets';

const customerResearch: Feature = ({ on }) => {
  on('TROfficeApi', 'GET ResearchData/GetValidCityListv1', () =>
    ok(
      [...new Set(cities.map(({ pinYin }) => pinYin))].map((pinYin) => ({
        pinYin,
        data: cities.filter((city) => city.pinYin === pinYin).map(({ cityName }) => ({ cityName })),
      })),
    ),
  );
  on('TROfficeApi', 'GET ResearchData/GetRD_DataForAPP', ({ query, world }) => {
    const city = cities.find(({ cityName }) => cityName === query.cityName);
    // A city with no price keeps its economy and population but gets no market figures.
    const hasMarket = !!city?.price;
    const now = world.now();
    return ok({
      rD_Economic: city ? economyOf(city, now) : [],
      rD_Population: city ? populationOf(city, now) : [],
      rD_LandMarket: hasMarket ? landOf(city, now) : [],
      newHousingMarketInfo: hasMarket ? newHousingOf(city, now) : null,
      benchmarkInfo: hasMarket ? benchmarkOf(city, now) : null,
      cityPolicyInfo: { rD_Policy: hasMarket ? policyOf(city) : null },
    });
  });
};
export default customerResearch;
