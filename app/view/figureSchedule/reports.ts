import { baseUrls } from '@app/services/config';

/** A city, project, stage area or building to choose. */
export interface ResourceItem {
  code?: string;
  name?: string;
  /** Of a project: the user may add reports to it. */
  allowOperation?: boolean;
}

export interface ReportImage {
  /** Behind the web host; the list makes it a whole address. */
  src?: string;
  note?: string;
  code?: string;
}

export interface ReportAttachment {
  name?: string;
  src?: string;
  /** Such as "image/png". */
  type?: string;
}

/** A dated photo report on one building. */
export interface ImageProgressReport {
  reportCode?: string;
  reportTitle?: string;
  /** Names from the city to the building, joined by hyphens. */
  reportProject?: string;
  reportDescribe?: string;
  uploadUser?: string;
  uploadTime?: string;
  images?: ReportImage[];
  attachments?: ReportAttachment[];
  /** It may be deleted, and with `allowEdit` changed. */
  allowOperation?: boolean;
  allowEdit?: boolean;
  buildingCode?: string;
  buildingName?: string;
}

/** What the list is narrowed to; it goes along to the pages of a report. */
export interface PlaceFilter {
  citySelected?: ResourceItem;
  projectSelected?: ResourceItem;
  stageAreaSelected?: ResourceItem;
}

export const withAddresses = (reports: readonly ImageProgressReport[]): ImageProgressReport[] =>
  reports.map((report) => ({
    ...report,
    images: report.images?.map((image) => ({
      ...image,
      src: image.src && `${baseUrls.BrantelCookieOrigin}${image.src}`,
    })),
  }));

/** Where the report belongs, without its building. */
export function placeOf({ reportProject = '', buildingName }: ImageProgressReport): string {
  const end = buildingName ? reportProject.indexOf(buildingName) : -1;
  return end < 0 ? reportProject : reportProject.slice(0, end).replace(/ ?- ?$/, '');
}

/** Pictures of a report to look at, from the tapped one on. */
export const toLookAt = (data: readonly ReportImage[], currentIndex: number) => ({
  data,
  currentIndex,
  editableForNote: false,
});

/** Side of a square picture when so many stand in a line. */
export const sideOf = (room: number, count: number) => Math.floor((room / count) * 100) / 100;
