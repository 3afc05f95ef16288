/*
 * Keeps each user's invoice titles, offers a fixed list of companies to choose from and shows a
 * shared title as a page. Saving and deleting change the user's array and then end in count, which
 * copies its new length to the user's own fields. A new route that changes the list has to end
 * there too, or that number goes stale.
 */
import { ownFieldsOf } from '../account/userInfo';
import { accountsOf } from '../company/accounts';
import { pageOf, personal } from '../lists';
import { type Call, type Feature, ok, refuse } from '../types';
import { webPage } from '../webApps/pages';

interface Invoice {
  code: string;
  companyName: string;
  taxpayerId: string;
  /**
   * Further fields are kept as they were sent; the share page reads them by the keys of `labels`.
   */
  [field: string]: string;
}

/** Company, bank and address; the numbers are made from the place in the list. */
const companies = `岚峰集团股份有限公司 商业银行杭州钱江支行 杭州市钱江新城市民街98号
杭州岚峰置业有限公司 商业银行杭州滨江支行 杭州市滨江区江南大道388号
苏州岚峰房地产开发有限公司 江南银行苏州园区支行 苏州市工业园区星湖街218号
广州岚峰置业有限公司 南方银行广州天河支行 广州市天河区华穗路66号
岚峰物业服务有限公司 商业银行杭州钱江支行 杭州市钱江新城市民街98号附楼
岚峰商业管理有限公司 江南银行杭州城西支行 杭州市西湖区文三路477号
岚峰产业园运营有限公司 江南银行嘉兴分行 嘉兴市南湖区科技大道1号
杭州岚溪酒店管理有限公司 商业银行杭州西溪支行 杭州市西湖区天目山路260号`
  .split('\n')
  .map((line, at) => {
    // Blanks separate the three parts, so no name, bank or address may contain one.
    const [companyName, openingBank, address] = line.split(' ');
    // The numbers depend only on the position and stay the same from run to run. The first row
    // gets taxpayerID 91330100MA24COS410 and the second phoneNumber 0571-88101234.
    return {
      companyName,
      taxpayerID: `91330100MA2${(7310452 + at * 91357).toString(36).toUpperCase().padStart(5, 'A')}${10 + at}`,
      openingBank,
      bankAccount: `5710${(100200300 + at * 7654321) * 37}`,
      address,
      phoneNumber: `0571-88${(100000 + at * 1234).toString()}`,
    };
  });

const titlesOf = personal<Invoice>('myInvoice', () => []);
const invoicesOf = ({ world, user }: Call) => titlesOf(world, user!);

const labels = {
  taxpayerId: '税号',
  openingBank: '开户银行',
  bankAccount: '银行账号',
  phoneNumber: '电话号码',
  address: '公司地址',
};

const myInvoice: Feature = ({ on, open }) => {
  const count = (call: Call) => {
    ownFieldsOf(call.world, call.user!).invoiceCount = invoicesOf(call).length;
    return ok();
  };
  on('TROfficeApi', 'GET Invoice/GetList', (call) => {
    const invoices = invoicesOf(call);
    // Eleven titles at ten a page make 2 pages; an empty list makes 0.
    const pageCount = Math.ceil(invoices.length / (Number(call.query.pageSize) || 10));
    return ok({ pageData: pageOf(invoices, call.query), pageCount });
  });
  on('TROfficeApi', 'POST Invoice/Save', (call) => {
    // Without a code a new one is made, which matches no entry, so the title goes to the top. A
    // known code replaces its entry where it stands.
    const { companyName, taxpayerId, code = crypto.randomUUID() } = call.body ?? {};
    if (!companyName || !taxpayerId) return refuse('公司名称和税号不能为空');
    const invoices = invoicesOf(call);
    const at = invoices.findIndex((invoice) => invoice.code === code);
    const shareUrl = `${call.origin}${call.root}/to/BrantelGroupWebApp/OmbrixWebApp/Invoice/share.html?code=${code}`;
    // The spread comes first, so a code or shareUrl in the body cannot displace the values worked
    // out here.
    const saved = { ...call.body, code, shareUrl };
    if (at < 0) invoices.unshift(saved);
    else invoices[at] = saved;
    return count(call);
  });
  on('TROfficeApi', 'POST Invoice/Delete', (call) => {
    const invoices = invoicesOf(call);
    const at = invoices.findIndex(({ code }) => code === call.body?.code);
    if (at < 0) return refuse('发票信息不存在');
    invoices.splice(at, 1);
    return count(call);
  });
  on('TROfficeApi', 'POST Invoice/Select', () => ok({ pageData: companies }));
  // Who has the link sees the title as it is now.
  open('BrantelGroupWebApp', 'GET Invoice/share.html', ({ world, query }) => {
    // The link names only the code, not the owner, so the lists of all accounts are searched.
    const invoices = accountsOf(world).flatMap((account) => titlesOf(world, account));
    const invoice = invoices.find(({ code }) => code === query.code);
    if (!invoice) return webPage('note', { title: '发票抬头不存在', text: '这个发票抬头已被删除。' });
    // `labels` sets which fields appear and in what order; empty ones leave no line.
    const lines = Object.entries(labels).flatMap(([key, label]) =>
      invoice[key] ? `${label} ${invoice[key]}` : [],
    );
    return webPage('note', { title: invoice.companyName, text: lines.join('\n') });
  });
};
export default myInvoice;
