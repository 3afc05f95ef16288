import dayjs from 'dayjs';
import { keepFile, sendFile, storedFile } from '../fileStore/store';
import { timeText } from '../planManage/plans';
import { type Call, type Feature, hasRight, ok, Reply, refuse, type World } from '../types';
import { choices, cities, mayReport, projects } from './places';
import { type Report, type ReportPicture, reportsOf } from './reports';

/** What was uploaded before its report came: the file, by the id that the phone has given it. */
const uploadsOf = (world: World) =>
  world.slice('progressUploads', () => new Map<string, { resource: string; file: string }>());

const isOwn = ({ user }: Call, { author }: Report) =>
  user?.logonName === author || hasRight(user, 'planManage');

/** So many days a report can still be changed. */
const OPEN_DAYS = 30;
const isOpen = ({ world }: Call, { time }: Report) => dayjs(world.now()).diff(time, 'day') < OPEN_DAYS;

const record = (call: Call, report: Report) => ({
  reportCode: report.code,
  reportTitle: report.title,
  reportProject: [report.city, report.project, report.area, report.building].join('-'),
  reportDescribe: report.words,
  uploadUser: report.authorName,
  uploadTime: report.time,
  buildingCode: report.buildingCode,
  buildingName: report.building,
  images: report.images.map(({ code, note, file }) => ({
    code,
    note,
    src: `/OmbrixWebApp/GraphicProgress/Picture?id=${file}`,
  })),
  attachments: report.attachments.map(({ name, type, file }) => ({
    name,
    type,
    src: `${call.origin}${call.root}/to/TRPlatApi/MobileBusiness/FileDownService/down/file?parment=${file}`,
  })),
  allowOperation: isOwn(call, report),
  allowEdit: isOwn(call, report) && isOpen(call, report),
});

function list(call: Call) {
  const { projectCode, areaCode, year, month } = call.body || {};
  const found = reportsOf(call.world).filter((report) => {
    const time = dayjs(report.time);
    return (
      (!projectCode || report.projectCode === projectCode) &&
      (!areaCode || report.areaCode === areaCode) &&
      (!year || time.year() === year) &&
      (!month || time.month() + 1 === month)
    );
  });
  return { ...ok(found.map((report) => record(call, report))), canNew: true };
}

async function takeFile({ world, body, files }: Call) {
  const { FileId, ResourceId, Class } = body ?? {};
  const { sourceFile } = files;
  if (!sourceFile?.size || !FileId || !ResourceId || Class !== '4') return refuse('文件不完整，请重新上传');
  // Phones call every picture "jpeg/png": its name tells what it is.
  const file = await keepFile(world, new File([sourceFile], sourceFile.name));
  uploadsOf(world).set(FileId, { resource: ResourceId, file });
  return ok();
}

interface NewPicture {
  fileId: string;
  parentCode: string;
  imageDesc?: string;
}

/** Nothing when one of them was never uploaded for this report. */
function picturesOf(world: World, code: string, infos: NewPicture[] = []): ReportPicture[] | undefined {
  const pictures = infos.map(({ fileId, imageDesc = '' }) => {
    const upload = uploadsOf(world).get(fileId);
    return upload?.resource === code ? { code: fileId, note: imageDesc, file: upload.file } : undefined;
  });
  return pictures.every((picture) => picture !== undefined) ? pictures : undefined;
}

function create({ world, user, body }: Call) {
  const { Code, CnName, CityCode, ProjectCode, StageAreaCode, OverallDesc = '', imageInfos } = body ?? {};
  const project = projects.find((each) => each.project.code === ProjectCode)?.project;
  const city = cities.find(({ code }) => code === CityCode);
  const area = project?.places.find(({ code }) => code === StageAreaCode);
  const building = area?.places.find(({ code }) => code === imageInfos?.[0]?.buildingCode);
  if (!Code || !city || !project || !area || !building) return refuse('项目信息不完整');
  if (!mayReport(user, ProjectCode)) return refuse('您没有该项目的汇报权限');
  const images = picturesOf(world, Code, imageInfos);
  if (!images?.length) return refuse('附件不存在，请重新上传');
  const reports = reportsOf(world);
  // The phone did not hear the answer and sends it again.
  const known = reports.findIndex(({ code }) => code === Code);
  if (known >= 0) reports.splice(known, 1);
  reports.unshift({
    code: Code,
    title: CnName,
    city: city.name,
    projectCode: project.code,
    project: project.name,
    areaCode: area.code,
    area: area.name,
    buildingCode: building.code,
    building: building.name,
    words: OverallDesc,
    author: user!.logonName,
    authorName: user!.displayName,
    time: timeText(world.now()),
    images,
    attachments: [],
  });
  return ok();
}

function update(call: Call) {
  const {
    reportCode,
    OverallDesc,
    delImageInfos = [],
    newImageInfos,
    updateImageDescs = [],
  } = call.body ?? {};
  const report = reportsOf(call.world).find(({ code }) => code === reportCode);
  if (!report) return refuse('报告不存在');
  if (!isOwn(call, report) || !isOpen(call, report)) return refuse('该报告已不可修改');
  const added = picturesOf(call.world, reportCode, newImageInfos);
  if (!added) return refuse('附件不存在，请重新上传');
  const kept = report.images.filter(({ code }) => !delImageInfos.includes(code));
  for (const { code, imageDesc } of updateImageDescs) {
    const picture = kept.find((each) => each.code === code);
    if (picture) picture.note = imageDesc;
  }
  const isNew = ({ code }: ReportPicture) => !kept.some((each) => each.code === code);
  report.images = [...kept, ...added.filter(isNew)];
  report.words = OverallDesc ?? '';
  return ok();
}

function remove(call: Call) {
  const reports = reportsOf(call.world);
  const at = reports.findIndex(({ code }) => code === call.body?.code);
  if (at < 0) return refuse('报告不存在');
  if (!isOwn(call, reports[at])) return refuse('您没有删除权限');
  reports.splice(at, 1);
  return ok();
}

/** Photo reports on the buildings of a project. */
const figureSchedule: Feature = ({ on, open }) => {
  const host = 'BrantelGroupWebApi';
  const progress = 'PlanManageV2/GraphicProgressMobile';
  on(host, `POST ${progress}/GetResource`, ({ user, body }) => {
    const found = choices(user, body ?? {});
    return found ? ok(found) : refuse('参数有误');
  });
  on(host, `POST ${progress}/Get`, list);
  on(host, `POST ${progress}/Create`, create);
  on(host, `POST ${progress}/Update`, update);
  on(host, `POST ${progress}/Delete`, remove);
  on(host, 'POST PlanManageV2/Material/SaveFileByStream', takeFile);
  open('BrantelGroupWebApp', 'GET GraphicProgress/Picture', ({ world, query }) => {
    const file = storedFile(world, query.id);
    return file ? sendFile(file) : new Reply(404);
  });
};
export default figureSchedule;
