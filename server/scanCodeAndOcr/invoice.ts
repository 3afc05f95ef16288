const spread = /(?<=\p{Script=Han})\s+(?=\p{Script=Han}{1,2}\s*[:：;；])/gu;

/** What the lines of a VAT invoice say, by the names of the service's reply; undefined when they are none. */
export function readInvoice(lines: string[]) {
  const text = lines.join('\n').replace(spread, '');
  const find = (pattern: RegExp, place = 1) => text.match(pattern)?.[place]?.replace(/\s/g, '') ?? '';
  /** The buyer stands before the seller. */
  const both = (pattern: RegExp) => [...text.matchAll(pattern)].map(([, found]) => found);
  const totals = /^合\s*计\D*([\d,]+\.\d\d)\D+([\d,]+\.\d\d)/m;
  const [PurchaserName = '', SellerName = ''] = both(/名称\s*[:：;；]\s*(\S+)/g);
  const [PurchaserRegisterNum = '', SellerRegisterNum = ''] = both(/识别号\s*[:：;；]\s*([\dA-Z]{15,20})/g);
  const invoice = {
    InvoiceType: find(/(\S*发票)$/m),
    InvoiceCode: find(/发票代码\D*(\d{10,12})/),
    InvoiceNum: find(/发票号码\D*(\d{8,20})/),
    InvoiceDate: find(/开票日期\D*(\d{4}\s*年\s*\d\d?\s*月\s*\d\d?\s*日)/),
    CheckCode: find(/校验码\D*((?:\d ?){20})/),
    AmountInFiguers: find(/小写\D*([\d,]+\.\d\d)/),
    TotalAmount: find(totals),
    TotalTax: find(totals, 2),
    CommodityName: both(/^(\*.+?\*\S+)/gm).map((word) => ({ word })),
    ...{ PurchaserName, PurchaserRegisterNum, SellerName, SellerRegisterNum },
  };
  return invoice.InvoiceNum || invoice.InvoiceCode ? invoice : undefined;
}
