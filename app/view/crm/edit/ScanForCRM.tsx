/*
 * Scans the code on a business card and passes its text to onScanRead.
 */
import { BasePage } from '@app/components/base';
import { CodeScanner } from '@app/components/scanner/CodeScanner';

/** Reads the code of a business card and hands its text back. */
export class ScanForCRM extends BasePage<'crm', { onScanRead?: (text: string) => void }> {
  private read = ({ nativeEvent }: { nativeEvent?: { data?: string } }) => {
    const text = nativeEvent?.data;
    // The page is left whether or not there is text, and before the text is handed on, so a failed
    // scan is not repeated here.
    this.router.jumpPop();
    if (text) this.props.onScanRead?.(text);
    else this.toast('扫码失败');
  };

  render() {
    return (
      <CodeScanner
        bar={this.renderNavBar({ title: '扫描名片二维码' })}
        frame={1 / 2}
        closedText="请为岚峰移动办公开启相机权限"
        onCodeRead={this.read}
      />
    );
  }
}
