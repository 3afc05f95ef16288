/*
 * Offers the projects, partners and investors that a customer can be tied to, from a fixed table
 * keyed by type. The one route picks the rows of the asked type, makes a code for each and looks
 * up the name of the employee in charge.
 */
import { findEmployee } from '../company/employees';
import { ok, type Routes } from '../types';

/** Name, address and who looks after it, by the type that the app asks for: projects, partners, investors. */
const partners: Record<string, [string, string, string][]> = {
  1: [
    ['杭州滨江智造谷', '滨江区江陵路 88 号', 'fangweimin'],
    ['杭州钱塘数据港一期', '钱塘区文津北路 210 号', 'fangweimin'],
    ['杭州拱墅运河更新片区', '拱墅区小河路 16 号', 'gaoyuan'],
    ['宁波海港物流园', '北仑区港前大道 5 号', 'gaoyuan'],
    ['苏州澄湖科创园', '吴中区淞葭路 300 号', 'renjiayi'],
    ['嘉兴南湖人才公寓', '南湖区凌公塘路 1188 号', 'renjiayi'],
    ['广州南沙冷链产业园', '南沙区港荣三街 9 号', 'wumeiling'],
    ['上海临港仓储中心', '浦东新区云水路 600 号', 'daiweikang'],
  ],
  2: [
    ['杭州滨江智造谷运营有限公司', '滨江区江陵路 88 号 A 座 12 层', 'zhouyu'],
    ['杭州拱墅城市更新有限公司', '拱墅区小河路 16 号', 'gaoyuan'],
    ['杭州知更设计事务所', '西湖区转塘街道创意路 1 号', 'zhouyu'],
    ['宁波海港供应链管理有限公司', '北仑区港前大道 5 号 3 楼', 'gaoyuan'],
    ['苏州澄湖建设发展有限公司', '吴中区淞葭路 300 号', 'renjiayi'],
    ['浙江绿源建筑科技有限公司', '余杭区文一西路 998 号 5 幢', 'zhouyu'],
    ['华东联运物流股份有限公司', '青浦区华徐公路 3029 弄 28 号', 'daiweikang'],
    ['绿野酒店管理集团', '上城区南山路 147 号', 'daiweikang'],
    ['乌鲁木齐丝路国际商贸物流园区开发建设有限责任公司', '经济技术开发区喀什西路 499 号', 'aimina'],
  ],
  3: [
    ['杭州云栖产业基金管理有限公司', '西湖区云栖小镇山景路 7 号', 'zhouyu'],
    ['浙江恒泽投资控股有限公司', '上城区解放东路 37 号 21 层', 'zhouyu'],
    ['上海观澜资产管理有限公司', '黄浦区中山东二路 600 号', 'zhouyu'],
    ['东海人寿保险股份有限公司浙江分公司', '上城区民心路 100 号', 'renjiayi'],
    ['珠海横琴联创资本', '横琴新区荣粤道 191 号', 'wumeiling'],
    ['Harbour Bridge Capital Partners (Singapore)', '', 'zhouyu'],
  ],
};

/** What a customer can belong to. */
export function partnerRoutes({ on }: Routes) {
  // The code is built from type and position: the third row of type 2 is P2003. New rows therefore
  // belong at the end of a type, or the codes behind them shift. An unknown type gives an empty
  // list, and an address without text goes out as null.
  on('BrantelGroupWebApi', 'GET Capital/CustomerMgmt/GetProjectOrPartner', ({ world, query }) =>
    ok(
      (partners[query.type] ?? []).map(([name, address, creator], at) => ({
        code: `P${query.type}${String(at + 1).padStart(3, '0')}`,
        name,
        address: address || null,
        creatorName: findEmployee(world, creator)?.displayName,
      })),
    ),
  );
}
