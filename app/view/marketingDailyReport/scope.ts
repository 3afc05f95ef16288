import type { SelectionItem } from '@app/components/salesReport/SelectionPanel';

/** As the server names them. */
export interface BusinessUnit {
  bussinessName: string;
  bussinessCode: string;
  city?: { cityName: string; cityCode: string; project?: { projectName: string; projectCode: string }[] }[];
}

/** A business unit, a city or a project, with what belongs to it. */
export interface Place extends SelectionItem {
  places: Place[];
}

export const readScope = (units: readonly BusinessUnit[] = []): Place[] =>
  units.map(({ bussinessName, bussinessCode, city = [] }) => ({
    name: bussinessName,
    codeMark: bussinessCode,
    places: city.map(({ cityName, cityCode, project = [] }) => ({
      name: cityName,
      codeMark: cityCode,
      places: project.map(({ projectName, projectCode }) => ({
        name: projectName,
        codeMark: projectCode,
        places: [],
      })),
    })),
  }));

/** A place and the first one at each level below it. */
export const withFirst = (place?: Place): Place[] => (place ? [place, ...withFirst(place.places[0])] : []);
