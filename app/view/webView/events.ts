import type { InvoiceH5ScanResult } from '@app/components/scanner/records';
import type { WebBridgeMessage } from '@app/components/webPage/bridge';

declare module '@app/services/events' {
  interface AppEvents {
    /** A message of a web page, as Android hands it over. */
    sendMessage: { message: WebBridgeMessage | string };
    /** What was read for the invoice page; nothing when reading failed. */
    RefreshInvoiceH5Data: InvoiceH5ScanResult | undefined;
  }
}
