import { type Call, type Feature, Reply } from '../types';
import { keepFile, sendFile, storedFile } from './store';

const keepAll = ({ world, files }: Call) =>
  Promise.all(Object.values(files).map((file) => keepFile(world, file)));

function download({ world, query }: Call) {
  const file = storedFile(world, query.parment ?? query.filename);
  return file ? sendFile(file) : new Reply(404, { message: '文件不存在' });
}

const fileStore: Feature = (routes) => {
  // The phone's own upload and the picture views send no sign-in, nor do some forms.
  routes.open('TRPlatApi', 'POST FileUploadService/api/upload', keepAll);
  routes.open('TRPlatApi', 'GET FileDownService/down/file', download);
  routes.open('MobileManage', 'GET FileDownService/down/file', download);
  routes.open('TRPlatApi', 'POST FileService/fileupload/UploadFile', async (call) => {
    const [id] = await keepAll(call);
    return { IsComplated: id !== undefined, FileName: id ?? '' };
  });
  routes.open('TRPlatApi', 'GET FileService/fileDownLoad/DownLoadFile', download);
};
export default fileStore;
