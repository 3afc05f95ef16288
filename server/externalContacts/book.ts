/*
 * Builds and keeps each user's book of outside contacts and sorts contacts into lettered sections.
 * bookOf finds the user's book in the world or has newBook make it from the fixed list below. The
 * arrays it returns are the stored ones, so callers change a book by changing them in place.
 * sectionsOf stands apart from that state and works on any named records.
 */
import { syllablesOf } from '../company/letters';
import { filesOf } from '../fileStore/store';
import type { Account, World } from '../types';
import { controlsOf } from '../world';

type TextField = 'code' | 'name' | 'company' | 'position' | 'address' | 'mark' | 'label';
/** `photo` is the id of the stored picture. */
export type Entry = Record<TextField | 'photo', string> & Record<'phones' | 'emails', string[]>;

interface Label {
  code: string;
  name: string;
}

interface Book {
  entries: Entry[];
  labels: Label[];
}

/** Name, company, position, labels, numbers, address of the office, remark. */
const acquaintances = `艾米丽|远洲建筑设计院|方案主创|合作方|13805710268|杭州市拱墅区运河路16号|
鲍文斌|恒通园林工程公司|区域经理|供应商,投标单位|13958120347,0571-86210347|杭州市余杭区文昌路203号|二期景观标段联系人
蔡晓棠|启明广告传媒|客户总监|供应商|15067118420|杭州市上城区新塘路88号|
陈立业|||客户|13705714936||看过钱江一号院样板间
丁咏梅|明诚律师事务所|合伙人|合作方|13616502281,0571-87652281|杭州市西湖区曙光路122号|
董一帆|安信工程监理公司|总监理工程师|合作方|18858103375|杭州市滨江区春晓路57号|
费海宁|城投材料供应公司|销售经理|供应商,投标单位|13588417709|嘉兴市南湖区中环东路610号|瓷砖和石材
龚雪妍|汇景酒店管理公司|大客户经理|客户|18767120953|杭州市西湖区天目山路301号|年会场地
胡世杰|||客户|13906530814||
金可心|云栖软件|实施顾问|供应商|15988160732|杭州市西湖区紫荆街9号|报表系统
柯振东|东海幕墙工程公司|技术总工|供应商|13757194460|宁波市鄞州区首南西路68号|
梁佩瑜|||客户|13666630157||介绍人:胡世杰
马丽亚木|丝路家居|采购总监|客户|13999810246|乌鲁木齐市天山区解放北路35号|
倪嘉伟|长三角土地评估事务所|评估师|合作方|13857106618|杭州市上城区庆春路42号|
潘若溪|晨光幼教集团|选址经理|客户,招商|18657193024|上海市长宁区天山路789号|社区商业一层
邱明轩|精工电梯|维保主管|供应商|13989806651,400-820-0153|苏州市吴江区学院路5号|报修先打总机
单玉衡|华东测绘院|项目负责人|合作方|13738092247|杭州市西湖区文一西路83号|
沈慕白|||客户|15158031196||
陶然|清和餐饮|拓展总监|客户,招商|13805793380|杭州市拱墅区湖墅南路186号|
万里鹏|顺达物流|车队调度|供应商|13616719045|杭州市萧山区通惠北路77号|
熊雅文|建业银行钱江支行|客户经理|合作方|13777854412|杭州市上城区市民街66号|按揭
易小舟|||客户|18069801723||
曾庆瑞|瑞安消防工程公司|项目经理|供应商,投标单位|13905712096|杭州市临平区迎宾路501号|
Zoe Lindqvist|Nordisk Studio|设计师|合作方|+46 70 555 0142||只用英文联系`
  .split('\n')
  .map((line) => {
    // The seven columns are read by position, so an empty one must keep its bars. Phones become a
    // list here, whereas the labels stay one text with commas, which is split when contacts are
    // searched.
    const [name, company, position, label, phones, address, mark] = line.split('|');
    return { name, company, position, label, phones: phones.split(','), address, mark };
  });

const cardOf = ({ name, company, position, phones, address }: (typeof acquaintances)[number]) => `
<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 900 477" font-family="sans-serif" fill="#2b3a4a">
  <rect width="900" height="477" fill="#f7f4ee"/><rect width="24" height="477" fill="#3f7d5a"/>
  <text x="80" y="110" font-size="34" fill="#3f7d5a">${company}</text>
  <text x="80" y="240" font-size="60">${name}</text><text x="80" y="290" font-size="28">${position}</text>
  <text x="80" y="380" font-size="26">${phones.join('  ')}</text><text x="80" y="420" font-size="26">${address}</text>
</svg>`;

function storeCard(world: World, id: string, card: string) {
  filesOf(world).set(id, { id, name: id, type: 'image/svg+xml', content: new TextEncoder().encode(card) });
  return id;
}

/** Beyond two dozen, names return with a number. */
function newBook(world: World, user: Account, count: number): Book {
  const entries = Array.from({ length: count }, (_, at): Entry => {
    // The list starts again when it runs out: with its 24 people, at = 24 gives the first person
    // with round 1, named 艾米丽1. Round 0 adds nothing to the name.
    const known = acquaintances[at % acquaintances.length];
    const round = Math.floor(at / acquaintances.length);
    // Syllables are joined and stripped of all but ASCII word characters, to serve as the part of
    // the mail address before the @.
    const letters = syllablesOf(known.name).join('').replace(/\W/g, '').toLowerCase();
    // The phones array is shared with the list, and so with every entry made from the same person.
    // Replace an entry or its array rather than changing the numbers in place. Only the second
    // entry gets a card picture, and private people without a company get no mail address.
    return {
      ...known,
      code: `${user.id}-ext-${at + 1}`,
      name: `${known.name}${round || ''}`,
      emails: known.company ? [`${letters}@example.com`] : [],
      photo: at === 1 ? storeCard(world, `card-${user.id}.svg`, cardOf(known)) : '',
    };
  });
  const labels = ['投标单位', '招商'].map((name, at) => ({ code: `${user.id}-extlabel-${at + 1}`, name }));
  return { entries, labels };
}

/** The scenario `externalContacts` opens another book, which begins with so many contacts. */
export function bookOf(world: World, user: Account): Book {
  const all = world.slice('externalContacts', () => new Map<string, Book>());
  // Zero is kept as a count and gives an empty book; only an absent setting falls back to the
  // whole list.
  const count = controlsOf(world).externalContacts ?? acquaintances.length;
  // The count is part of the key, so changing the scenario leaves the former book and its edits
  // untouched, and they return with the old count.
  const key = `${user.id} ${count}`;
  const book = all.get(key) ?? newBook(world, user, count);
  all.set(key, book);
  return book;
}

/**
 * Takes the first letter of the first syllable. A name without syllables, or one whose first
 * syllable does not begin with A to Z, falls under "#".
 */
const initialOf = (name: string) => /^[a-z]/i.exec(syllablesOf(name)[0] ?? '')?.[0].toUpperCase() ?? '#';
const sound = (name: string) => syllablesOf(name).join(' ').toLowerCase();

/** Sections by the first letter of the names; whoever has none comes last. */
export function sectionsOf<T extends { name: string }>(entries: T[]) {
  // Letter and sound are worked out once for each entry, before sorting, and the sort runs on a
  // new array, so the caller's order stays. Entries that sound alike keep their order.
  const sorted = entries
    .map((entry) => ({ entry, letter: initialOf(entry.name), sound: sound(entry.name) }))
    .sort((a, b) => (a.sound < b.sound ? -1 : a.sound > b.sound ? 1 : 0));
  // A set has no duplicates, so the comparison needs no case for equal letters. "#" has to be
  // handled by itself, because it would sort before "A" by character code.
  const letters = [...new Set(sorted.map(({ letter }) => letter))].sort((a, b) =>
    a === '#' ? 1 : b === '#' ? -1 : a < b ? -1 : 1,
  );
  return letters.map((letter) => ({
    key: letter,
    pinYin: letter,
    data: sorted.filter((each) => each.letter === letter).map(({ entry }) => entry),
  }));
}
