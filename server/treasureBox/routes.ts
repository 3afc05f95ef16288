/*
 * Serves boxes of links and the pages that the links lead to. A search gives a box with its
 * numbered categories; the second call takes the box's and the category's code and gives the
 * links; each link opens a page by its name. The category codes are mere positions, so both calls
 * depend on the same order in `boxes`. Link names must equal the headings in the text file, or the
 * page shows its notice that it does not exist.
 */
import { type Call, type Feature, ok } from '../types';
import { articleOf } from '../webApps/articles';
import { pageOf } from '../webApps/pages';
import texts from './pages.txt?raw';

interface Box {
  code: string;
  cnName: string;
  /** Names of the links by category, each with its letter before it. */
  categories: Record<string, string>;
}

const boxes: Record<string, Box> = {
  office: {
    code: 'TB01',
    cnName: '办公百宝箱',
    categories: {
      常用系统: 'B报表中心 C采购协同平台 D档案管理 G公文流转 H会议纪要库 R人事自助服务 Z资产领用 #360度评估',
      制度文件: 'B保密制度 C差旅报销标准 F法务合同范本汇编第三版 J绩效管理办法 K考勤制度 Y印章使用规定',
      培训学习: 'G岗位课程 L领导力公开课 X新员工入职指引',
    },
  },
  project: {
    code: 'TB02',
    cnName: '工程工具',
    categories: {
      图纸标准: 'A安全文明施工图集 D地下室防水做法 J精装修交付标准 M门窗节点图',
      现场工具: 'C材料进场登记 H混凝土试块台账 S实测实量规则 T天气与停工记录',
    },
  },
};

const addressOf = ({ origin, root }: Call, name: string) =>
  `${origin}${root}/to/BrantelGroupWebApp/OmbrixWebApp/TreasureBox/page.html?name=${encodeURIComponent(name)}`;

/** Paragraphs of each page by its name. */
const pages = new Map(
  texts.split(/^# /m).map((text) => {
    // The first line of a piece is its heading and so the key; the rest are the paragraphs.
    const [name, ...lines] = text.trim().split('\n');
    return [name, lines] as const;
  }),
);

const style =
  '<style>body { padding: 16px 20px 40px; background: #fff; } img { width: 100%; height: auto; }</style>';

const treasureBox: Feature = ({ on, open }) => {
  on('TROfficeApi', 'GET TreasureBox/Search', ({ query }) => {
    // An unknown key is no error: the answer then has an empty list.
    const box = boxes[query.keyValue];
    const categoryList = Object.keys(box?.categories ?? {}).map((cnName, at) => ({
      cnName,
      code: `C${at + 1}`,
    }));
    return ok({ pageData: box ? [{ code: box.code, cnName: box.cnName, categoryList }] : [] });
  });
  on('TROfficeApi', 'GET TreasureBox/GetWebUrlList', (call) => {
    const { treasureBoxCode, categoryCode } = call.query;
    const box = Object.values(boxes).find(({ code }) => code === treasureBoxCode);
    // Turns the code back into a position: "C2" becomes 2 and picks index 1. A missing or unknown
    // code ends in an empty list. Names are parted by spaces and so cannot contain any.
    const names = Object.values(box?.categories ?? {})[Number(categoryCode?.slice(1)) - 1]?.split(' ') ?? [];
    const pageData = names.map((entry, at) => {
      // "G公文流转" gives the index G and the name 公文流转; "#360度评估" goes under "#".
      const cnName = entry.slice(1);
      return {
        code: `${categoryCode}-${at}`,
        cnName,
        index: entry[0],
        url: addressOf(call, cnName),
        remarks: '',
      };
    });
    return ok({ pageData });
  });
  open('BrantelGroupWebApp', 'GET TreasureBox/page.html', ({ query }) => {
    const article = articleOf(pages.get(query.name) ?? ['页面不存在或已下线。'], (name) => ({
      address: `../Files/${name}.jpg`,
      width: 960,
      height: 540,
    }));
    return pageOf(`<title>{{title}}</title>${style}<h1>{{title}}</h1>${article}`, '', { title: query.name });
  });
};
export default treasureBox;
