import { dateText } from '@app/services/tools/days';
import type { ImageProgressReport, ReportImage, ResourceItem } from '../reports';
import type { Place } from './CrumbsNavigation';

/** A picture that the user has added. */
export interface NewImage extends ReportImage {
  /** The ending of its name, with the dot. */
  type: string;
  filePath: string;
  note: string;
  code: string;
  /** What the server knows it by, and the report that it was sent with: empty before. */
  fileId: string;
  resourceId: string;
}

/** What is entered: of a report that is there already, only what changes in it. */
export interface ReportForm {
  place?: Place;
  building?: ResourceItem;
  remark: string;
  added: NewImage[];
  /** Codes of the report's pictures that are taken out. */
  deleteImg: string[];
  /** New notes of the report's pictures, by their codes. */
  notes: Record<string, string>;
}

export const MOST_IMAGES = 3;

export const reportName = () => `${dateText(new Date(), 'YYYY.MM.DD')}形象进度报告`;

export const placeText = ({ citySelectedObj, projectSelectedObj, stageAreaSelectedObj }: Place) =>
  [citySelectedObj, projectSelectedObj, stageAreaSelectedObj].map(({ name }) => name).join('-');

/** The ending of a path, ".jpg" when it has none. */
export const typeOf = (path: string) => /\.[^./]*$/.exec(path)?.[0].toLowerCase() ?? '.jpg';

/** The report's own pictures as the form leaves them. */
export const keptImages = ({ images = [] }: ImageProgressReport, { deleteImg, notes }: ReportForm) =>
  images
    .filter(({ code = '' }) => !deleteImg.includes(code))
    .map((image) => ({ ...image, note: notes[image.code ?? ''] ?? image.note ?? '' }));

/** All pictures of the form, in their order. */
export const imagesOf = (report: ImageProgressReport, form: ReportForm): (ReportImage | NewImage)[] => [
  ...keptImages(report, form),
  ...form.added,
];

/** The notes of a report's pictures that are others now. */
function changedNotes(report: ImageProgressReport, form: ReportForm) {
  const before = new Map(report.images?.map(({ code, note = '' }) => [code, note]));
  return keptImages(report, form)
    .filter(({ code, note }) => note !== before.get(code))
    .map(({ code, note }) => ({ code, imageDesc: note }));
}

export const isUnchanged = (report: ImageProgressReport, form: ReportForm) =>
  !form.added.length &&
  !form.deleteImg.length &&
  !changedNotes(report, form).length &&
  form.remark.trim() === (report.reportDescribe ?? '').trim();

const imageInfos = (added: readonly NewImage[], { code, name }: ResourceItem) =>
  added.map(({ fileId, note, resourceId }) => ({
    buildingCode: code,
    buildingName: name,
    parentCode: resourceId,
    fileId,
    imageDesc: note,
  }));

export function newReport({ place, building, remark, added }: ReportForm) {
  const { citySelectedObj, projectSelectedObj, stageAreaSelectedObj } = place!;
  return {
    CnName: reportName(),
    Code: added[0].resourceId,
    CityCode: citySelectedObj.code,
    CityName: citySelectedObj.name,
    ProjectCode: projectSelectedObj.code,
    ProjectName: projectSelectedObj.name,
    StageAreaCode: stageAreaSelectedObj.code,
    StageAreaName: stageAreaSelectedObj.name,
    OverallDesc: remark,
    imageInfos: imageInfos(added, building!),
  };
}

export const reportChanges = (report: ImageProgressReport, form: ReportForm) => ({
  reportCode: report.reportCode,
  OverallDesc: form.remark,
  delImageInfos: form.deleteImg,
  newImageInfos: imageInfos(form.added, { code: report.buildingCode, name: report.buildingName }),
  updateImageDescs: changedNotes(report, form),
});
