import type { TaskFilter } from '../store/records';

export interface ProjectNode {
  projectName: string;
  projectCode: string;
  sageArealist?: AreaNode[] | null;
}
interface AreaNode {
  stageAreaName: string;
  stageAreaCode: string;
  logicLists?: BuildingNode[] | null;
}
interface BuildingNode {
  saleBuildingName: string;
  actualBuildingName: string;
  buildingCode: string;
}

/** Codes from the project down; a later one is there only with those before it. */
type Place = readonly string[];

/** What is chosen by the names of the sold and of the measured houses, and the kinds of inspection. */
export interface Choice {
  places: readonly [Place, Place];
  types: readonly (0 | 1)[];
}

export const noChoice: Choice = { places: [[], []], types: [] };

export const checkTypes = [
  { name: '预验收', type: 0 },
  { name: '交付验房', type: 1 },
] as const;

export interface FilterEntry {
  code: string;
  name: string;
}

/** The projects, and the areas and buildings below what is chosen. */
export function columnsOf(tree: readonly ProjectNode[], [project, area]: Place, isMeasured: boolean) {
  const areas = tree.find(({ projectCode }) => projectCode === project)?.sageArealist ?? [];
  const buildings = areas.find(({ stageAreaCode }) => stageAreaCode === area)?.logicLists ?? [];
  return [
    tree.map(({ projectName, projectCode }) => ({ name: projectName, code: projectCode })),
    areas.map(({ stageAreaName, stageAreaCode }) => ({ name: stageAreaName, code: stageAreaCode })),
    buildings.map((each) => ({
      name: isMeasured ? each.actualBuildingName : each.saleBuildingName,
      code: each.buildingCode,
    })),
  ] satisfies FilterEntry[][];
}

/** A second tap takes a choice back; what lies below goes with it. */
export const withPlace = (place: Place, column: number, code: string): Place =>
  place[column] === code ? place.slice(0, column) : [...place.slice(0, column), code];

export function filterOf({ places, types }: Choice): TaskFilter {
  const joined = (column: number) =>
    places
      .map((place) => place[column])
      .filter(Boolean)
      .join(',') || -1;
  return {
    projectCode: joined(0),
    stageAreaCode: joined(1),
    buildingCode: joined(2),
    checkType: types.length === 1 ? types[0] : 3,
  };
}
