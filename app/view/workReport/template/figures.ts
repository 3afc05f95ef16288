import { BROADCAST, unitOf } from '../broadcast';

/** A line of the form on how a sale opened. */
export interface Figure {
  label: string;
  /** What it is called in the report. */
  title: string;
  placeholder?: string;
  kind: 'long' | 'date' | 'text' | 'number';
  unit: string;
}

export const SALE_DATE = '推盘日期';

const table: Array<[label: string, title: string, kind: Figure['kind'], placeholder?: string]> = [
  ['城市-项目', '项目名称', 'long', '请填写城市项目,如北京-岚峰云麓'],
  [SALE_DATE, SALE_DATE, 'date'],
  ['推盘批次', '推盘批次', 'long', '请填写推盘批次，如1,2,3号楼'],
  ['产品类型', '产品类型', 'text', '请填写产品类型'],
  ['前期排卡客户', '前期排卡客户总数', 'number', '请填写前期排卡客户组数'],
  ['当日到访客户', '当天访问次数', 'number', '请填写当日到访客户组数'],
  ['有证资源套数', '有证资源套数', 'number', '请填写推出有证资源套数'],
  ['成交套数', '成交套数', 'number', '请填写成交套数'],
  ['成交建面', '成交建面', 'number', '请填写成交建面'],
  ['成交均价', '认购均价', 'number', '请填写成交均价'],
  ['认购金额', '认购总价', 'number', '请填写认购金额'],
  ['套均总价', '套均总价', 'number', '请填写套均总价'],
  ['推盘认购率', '推盘认购率', 'number', '请填推盘认购率'],
];

/** In the order of the report, whose readers know them by their place. */
export const figures = table.map(
  ([label, title, kind, placeholder], at): Figure => ({
    label,
    title,
    kind,
    placeholder,
    unit: unitOf(BROADCAST, at),
  }),
);
