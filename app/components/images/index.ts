import { folders } from './folders';

/** What `Image` and the phone's picture view take. */
export interface PictureSource {
  uri: string;
}
export interface Picture {
  source: PictureSource;
}

type Words<T extends string, Found = never> = T extends `${infer First} ${infer Rest}`
  ? Words<Rest, Found | First>
  : Found | T;
type Folders = typeof folders;
type PictureName =
  | { [F in keyof Folders]: Words<Folders[F]> }[keyof Folders]
  | 'ImageEngine_arrowDown'
  | 'ImageEngine_right'
  | 'ImageEngine_shang'
  | 'work_delete'
  | 'defaultImgForBlock';

/** Pictures that lie under another name than their key, some of them behind two keys. */
const files: Record<string, string> = {
  // On the first screen: as drawings they come sooner.
  kvzLogin_bg: 'login/kvzLogin_bg.svg',
  kvzLogin_bg_h: 'login/kvzLogin_bg_h.svg',
  icon_share_webView: 'common-share/ic_share_webViewAndroid',
  myInvoiceDelete: 'myInvoice/icon_delete',
  youjiantou: 'arrow/arrow_right_line',
  icon_add_photo: 'interactIcons/ic_add_photo_line',
  ImageEngine_xia: 'logisticsRealEstate/resourceShow',
  rename_ic: 'logisticsRealEstate/rename',
  ImageEngine_arrowDown: 'interactIcons/ImageEngine_arrowDown',
  ImageEngine_right: 'interactIcons/ImageEngine_right',
  ImageEngine_shang: 'interactIcons/ImageEngine_shang',
  work_delete: 'interactIcons/work_delete',
  defaultImgForBlock: 'default/default_1_1',
};

/**
 * A picture by its file, for those that the table does not name: `pictureFile('taskManage/done.png')`. A new one gets a
 * line in `scripts/pictures/names.mjs`; `node scripts/pictures.mjs` then draws it, and removes files without a line.
 */
export const pictureFile = (file: `${string}/${string}.${'png' | 'jpg'}`): PictureSource => ({
  uri: `/images/${file}`,
});

const picture = (path: string): PictureSource => ({
  uri: `/images/${path.endsWith('.svg') ? path : `${path}.png`}`,
});

/** A picture that pages take as it is, without its `source`. */
const bare = { iconDefaultCircle_zhanwei: picture('enterpriseCircle/kvz_circle_zhanwei') };

const groups = {
  icon_navBtn: {
    nav_scan: { source: picture('navIcon/ic_nav_scan') },
    nav_scan_right: { source: picture('navIcon/ic_nav_scan_right') },
    nav_search: picture('navIcon/ic_nav_search'),
    nav_back: { source: picture('navIcon/ic_nav_back') },
    nav_share: picture('navIcon/ic_nav_share'),
    nav_more_right: picture('navIcon/ic_nav_more_right'),
    nav_add: picture('navIcon/ic_nav_add'),
    nav_delete: picture('myInvoice/icon_delete'),
  },
  ic_arrow: {
    arr_right_line: picture('arrow/arrow_right_line'),
    arr_left_line: picture('arrow/arrow_left_line'),
  },
  ic_delete: {
    del_trash_line: picture('interactIcons/ic_del_trash_line'),
    del_circle_line: picture('crm/ic_delete'),
    del_fork_gray_face: picture('interactIcons/ic_del_fork_gray_face'),
    del_badge_pink: picture('interactIcons/ic_del_badge_pink'),
    del_badge_blue: picture('interactIcons/ic_del_badge_blue'),
    del_out_pink_face: picture('interactIcons/ic_del_out_pink_face'),
    del_close: picture('interactIcons/ic_del_close'),
    del_close_roundGray: picture('interactIcons/ic_del_lightGray'),
  },
  ic_addImg: {
    add_badge_green: picture('interactIcons/ic_add_badge_green'),
    add_photo_line_alpha: picture('interactIcons/ic_add_photo_line_alpha'),
    add_photo_line: picture('interactIcons/ic_add_photo_line'),
    add_tag_line: picture('interactIcons/ic_add_tag_line'),
  },
  ic_bookMeeting: {
    bm_dinnerNum: picture('busIdentifier/ic_bookmeeting_dinnernum'),
    bm_playerNum: picture('busIdentifier/ic_bookmeeting_playernum'),
    bm_seatNum: picture('interactIcons/ic_bookMeeting_seat'),
  },
  default: {
    default_1_1: picture('default/default_1_1'),
    default_16_9: picture('default/default_16_9'),
    empty: picture('default/empty'),
  },
  icon_ocr: {
    ocr_back: { source: picture('ocrIcon/ic_ocr_back') },
    ocr_businessCard: { source: picture('ocrIcon/ic_ocr_businessCard') },
    ocr_email: { source: picture('ocrIcon/ic_ocr_email') },
    ocr_invoice: { source: picture('ocrIcon/ic_ocr_invoice') },
    ocr_qrcode: { source: picture('ocrIcon/ic_ocr_qrcode') },
    ocr_text: { source: picture('ocrIcon/ic_ocr_text') },
    ocr_wechat: { source: picture('ocrIcon/ic_ocr_wechat') },
  },
};

type Empty = Record<string, PictureSource | undefined>;
const emptyGroups = {
  ic_search: {} as Empty,
  ic_sel: {} as Empty,
  ic_praise: {} as Empty,
  ic_share: {} as Empty,
  ic_scan: {} as Empty,
  ic_file: {} as Empty,
  ic_map: {} as Empty,
  ic_tel: {} as Empty,
};

type ImageTable = Record<PictureName, Picture> & typeof bare & typeof groups & typeof emptyGroups;

function buildImages(): ImageTable {
  const table: Record<string, Picture> = {};
  for (const [folder, names] of Object.entries(folders)) {
    for (const name of names.split(' '))
      table[name] = { source: picture(files[name] ?? `${folder}/${name}`) };
  }
  for (const name of Object.keys(files)) table[name] ??= { source: picture(files[name]) };
  return Object.assign(table, bare, groups, emptyGroups) as unknown as ImageTable;
}

/** The app's pictures by name. A name that data supplies and the table lacks gives none. */
export const Images: Readonly<ImageTable> = Object.freeze(buildImages());

/** The picture that a name from data names, if there is one. */
export const pictureNamed = (name: string): PictureSource | undefined =>
  (Images as unknown as Record<string, Partial<Picture> | undefined>)[name]?.source;
