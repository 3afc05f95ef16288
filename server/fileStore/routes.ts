import { hasDiskToken } from '../netDisk/disk';
import { type Call, type Feature, Reply, type RouteHandler } from '../types';
import { fileInSize, keepFile, sendFile } from './store';

const keepAll = ({ world, files }: Call) =>
  Promise.all(Object.values(files).map((file) => keepFile(world, file)));

async function download({ world, query }: Call) {
  const file = await fileInSize(world, query.parment ?? query.filename);
  return file ? sendFile(file) : new Reply(404, { message: '文件不存在' });
}

/** The phone's own upload and the picture views send no sign-in. One that was sent must hold. */
const checked = (answer: RouteHandler) => (call: Call) =>
  call.headers.authorization && !call.user && !hasDiskToken(call)
    ? new Reply(401, { message: 'Authorization has been denied for this request.' })
    : answer(call);

const fileStore: Feature = (routes) => {
  routes.open('TRPlatApi', 'POST FileUploadService/api/upload', checked(keepAll));
  routes.open('TRPlatApi', 'GET FileDownService/down/file', download);
  routes.open('MobileManage', 'GET FileDownService/down/file', download);
  const uploadFile = async (call: Call) => {
    const [id] = await keepAll(call);
    return { IsComplated: id !== undefined, FileName: id ?? '' };
  };
  routes.open('TRPlatApi', 'POST FileService/fileupload/UploadFile', checked(uploadFile));
  routes.open('TRPlatApi', 'GET FileService/fileDownLoad/DownLoadFile', download);
};
export default fileStore;
