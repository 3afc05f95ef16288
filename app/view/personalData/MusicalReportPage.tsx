import { ReportPage } from './ReportPage';

/** Milliseconds until the report counts as drawn, unless it speaks before. */
const DRAWING = 3000;

/** A report with music, which is silent while the app is in the background. */
export abstract class MusicalReportPage<P = {}> extends ReportPage<P> {
  private drawing?: ReturnType<typeof setTimeout>;

  componentDidMount() {
    this.hear('hidePersonalDataMusic', () => this.webView?.postMessage('onCloseAudio'));
    this.loading?.show();
    this.drawing = setTimeout(() => this.loading?.hide(), DRAWING);
  }

  componentWillUnmount() {
    clearTimeout(this.drawing);
  }

  /** The page is loaded long before its first picture is. */
  protected onLoadEnd = () => {};
}
