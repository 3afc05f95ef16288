import { randomUUID } from 'node:crypto';
import { filesOf, keepFile } from '../fileStore/store';
import { type Call, ok, refuse, type World } from '../types';
import { pdfOf } from '../webApps/pdf';
import { sitePictures } from '../workReport/pictures';

interface PlanFile {
  fileName: string;
  fileType: string;
  id: string;
}

const planFilesOf = (world: World) => world.slice('planFiles', () => new Map<string, PlanFile[]>());

const acceptance = '隐蔽工程验收单.pdf';

/** Pictures from the site and the sheet of an acceptance, under an id of their own. */
export function sampleFiles(world: World, pictures: number): string {
  const resource = randomUUID();
  const id = 'plan-acceptance.pdf';
  const lines = [
    '隐蔽工程验收单',
    '工程名称：望潮府二期',
    '验收部位：地下室顶板',
    '验收结论：合格，同意进入下道工序',
  ];
  const content = new TextEncoder().encode(String(pdfOf(lines).body));
  filesOf(world).set(id, { id, name: acceptance, type: 'application/pdf', content });
  planFilesOf(world).set(resource, [
    ...sitePictures(world, pictures).map((picture, at) => ({
      fileName: `现场照片${at + 1}.svg`,
      fileType: 'image/svg+xml',
      id: picture,
    })),
    { fileName: acceptance, fileType: 'application/pdf', id },
  ]);
  return resource;
}

export async function takeFile({ world, body, files }: Call) {
  const { ResourceId, FileType, fileClass } = body ?? {};
  const { sourceFile } = files;
  if (!sourceFile?.size || !ResourceId || fileClass !== 'planManager')
    return refuse('文件不完整，请重新上传');
  // The part says only that it is one: its name tells what it holds.
  const id = await keepFile(world, new File([sourceFile], sourceFile.name));
  const kept = planFilesOf(world).get(ResourceId) ?? [];
  planFilesOf(world).set(ResourceId, [
    ...kept,
    { fileName: sourceFile.name, fileType: `image/${FileType}`, id },
  ]);
  return ok();
}

export const listFiles = ({ world, body, origin, root }: Call) =>
  (planFilesOf(world).get(body?.resourceId) ?? []).map(({ id, ...file }) => ({
    ...file,
    url: `${origin}${root}/to/TRPlatApi/MobileBusiness/FileDownService/down/file?parment=${id}`,
  }));
