import type { Call } from '../types';
import { appOrigin } from './pages';

/** Address that the app around a page reaches, too. */
export const appFile = (call: Call, path: string) =>
  `${appOrigin(call)}${call.root}/to/BrantelGroupWebApp/OmbrixWebApp/${path}`;

/** One of each kind that the app opens in its own way. */
export const files = (call: Call) => [
  {
    fileName: '年度休假制度.pdf',
    fileType: 'application/pdf',
    downloadUrl: appFile(call, 'Files/rules.pdf'),
  },
  { fileName: '滨江中心.jpg', fileType: 'image/jpeg', downloadUrl: appFile(call, 'Files/riverside.jpg') },
  {
    fileName: '排班表.xlsx',
    fileType: 'application/vnd.ms-excel',
    previewLink: appFile(call, 'Files/sheet.htm'),
  },
  {
    fileName: '情况说明.docx',
    fileType: 'application/msword',
    downloadUrl: appFile(call, 'Files/note.docx'),
  },
];
