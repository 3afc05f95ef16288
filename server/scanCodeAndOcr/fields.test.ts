import { expect, test } from 'vitest';
import { readCard } from './card';
import { readInvoice } from './invoice';

/** The fields that were found. */
const found = (lines: string[]) =>
  Object.fromEntries(Object.entries(readCard(lines) ?? {}).filter(([, texts]) => texts.length));

test.each([
  [
    'with labels, two on a line',
    [
      '远洲建筑设计院',
      '陈 思 远 项目经理',
      '手机: 139 1024 6680 Tel：0571-8800',
      '地址: 江南大道388号 邮编: 310051',
    ],
    {
      ...{ COMPANY: ['远洲建筑设计院'], NAME: ['陈思远'], TITLE: ['项目经理'] },
      ...{ MOBILE: ['13910246680'], TEL: ['0571-8800'], ADDR: ['江南大道388号'], PC: ['310051'] },
    },
  ],
  [
    'without labels',
    ['王欣', '13800001111', '0571-88001234', 'wx@example.com', 'www.example.com', '文三路477号 6楼'],
    {
      ...{ NAME: ['王欣'], MOBILE: ['13800001111'], TEL: ['0571-88001234'] },
      ...{ EMAIL: ['wx@example.com'], URL: ['www.example.com'], ADDR: ['文三路477号 6楼'] },
    },
  ],
  [
    'with labels in two languages, without colons, or misread',
    ['电话 Tel: 0571-8800', '手机 13800001111', '电子邮箱: wx@example.com', 'E—mail: chen @ example.com'],
    { TEL: ['0571-8800'], MOBILE: ['13800001111'], EMAIL: ['wx@example.com', 'chen@example.com'] },
  ],
  ['no card', ['~', '|| 3'], {}],
])('card %s', (_, lines, card) => expect(found(lines)).toEqual(card));

test('an invoice names its buyer before its seller, and tells the total from the tax', () => {
  const lines = [
    '浙江增值税电子普通发票',
    '发票代码: 033002100411     发票号码: 08812345',
    '开票日期: 2024 年 05 月 16 日     校验码: 12345 67890 12345 67123',
    '名  称: 杭州岚峰置业有限公司',
    '纳税人识别号: 91330100MA27310452',
    '货物或应税劳务名称   金额   税率   税额',
    '*餐饮服务*餐费   120.75   6%   7.25',
    '合 计   ¥120.75   ¥7.25',
    '价税合计 (大写) 壹佰贰拾捌元整 (小写) ¥128.00',
    '名  称: 杭州岚溪酒店管理有限公司',
    '纳税人识别号: 91330106MA28456712',
  ];
  expect(readInvoice(lines)).toEqual({
    InvoiceType: '浙江增值税电子普通发票',
    InvoiceCode: '033002100411',
    InvoiceNum: '08812345',
    InvoiceDate: '2024年05月16日',
    CheckCode: '12345678901234567123',
    AmountInFiguers: '128.00',
    TotalAmount: '120.75',
    TotalTax: '7.25',
    CommodityName: [{ word: '*餐饮服务*餐费' }],
    PurchaserName: '杭州岚峰置业有限公司',
    PurchaserRegisterNum: '91330100MA27310452',
    SellerName: '杭州岚溪酒店管理有限公司',
    SellerRegisterNum: '91330106MA28456712',
  });
  expect(readInvoice(['关于安全巡检的通知'])).toBeUndefined();
});
