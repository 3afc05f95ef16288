import type { WebBridgeMessage } from '@app/components/webPage/bridge';
import type { InvoiceH5ScanResult } from '@app/view/scanCodeAndOcr/records';

declare module '@app/services/events' {
  interface AppEvents {
    /** A message of a web page, as Android hands it over. */
    sendMessage: { message: WebBridgeMessage | string };
    /** What was read for the invoice page; nothing when reading failed. */
    RefreshInvoiceH5Data: InvoiceH5ScanResult | undefined;
  }
}
