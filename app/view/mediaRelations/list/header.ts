/** What opens under the header of the list. */
export type Panel = 'comparison' | 'screening';

/** Who was greeted at this festival comes first. */
export interface Comparison {
  /** The year. */
  key: string | number;
  value: string;
}

/** The values that are ticked, named as the server wants them. */
export interface Screening {
  Categorys: readonly string[];
  MediaTypes: readonly string[];
  Stations: readonly string[];
}

export interface ListHeader {
  panel?: Panel;
  sortData?: Comparison;
  /** Without a single tick it is one, too. */
  screeningData?: Screening;
  /** Labels in blue. */
  isNameLit: boolean;
  isScreeningLit: boolean;
}

export const firstHeader: ListHeader = { isNameLit: true, isScreeningLit: false };

/** 媒体名称: no festival any more, while the ticks stay. */
export const withoutComparison = (header: ListHeader): ListHeader => ({
  ...header,
  panel: undefined,
  sortData: undefined,
  isNameLit: true,
});

/** A tap opens a panel, also in place of the other one, or closes it. */
export function toggled(header: ListHeader, tapped: Panel): ListHeader {
  const { sortData, screeningData, isNameLit } = header;
  const panel = header.panel === tapped ? undefined : tapped;
  return {
    ...header,
    panel,
    isNameLit: tapped === 'comparison' ? !panel && !sortData : isNameLit,
    isScreeningLit: !!screeningData || panel === 'screening',
  };
}

/** Closed without a choice. */
export const hidden = (header: ListHeader): ListHeader => ({
  ...header,
  panel: undefined,
  isNameLit: !header.sortData && !header.screeningData,
  isScreeningLit: !!header.screeningData,
});

export const compared = (header: ListHeader, sortData: Comparison): ListHeader => ({
  ...header,
  panel: undefined,
  sortData,
});

/** Undefined takes the ticks back. */
export const screened = (header: ListHeader, screeningData?: Screening): ListHeader => ({
  ...header,
  panel: undefined,
  screeningData,
  isNameLit: !header.sortData,
  isScreeningLit: Object.values(screeningData ?? {}).some((values) => values.length > 0),
});

/** What the list is asked for. */
export const queryOf = ({ screeningData, sortData }: ListHeader) => ({
  ...screeningData,
  ...(sortData && { CompareYear: sortData.key, Holiday: sortData.value }),
});
