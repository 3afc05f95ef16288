import { bases } from './bases';

const { MyInvoiceUrl } = bases;

export const MyInvoiceApi = {
  getLists: `${MyInvoiceUrl}GetList`,
  delete: `${MyInvoiceUrl}Delete`,
  save: `${MyInvoiceUrl}Save`,
  select: `${MyInvoiceUrl}Select`,
} as const;
