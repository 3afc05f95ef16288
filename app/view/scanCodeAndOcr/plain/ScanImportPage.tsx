/*
 * Scans codes for the address book and sends the user on by what the text holds. A read text is
 * tried as a course sign-in, a card, an invoice and a web link, in that order, and the first match
 * wins. A match replaces this page or, for a course, asks the server and then closes it. Wherever
 * the page stays open the scanner has to be restarted, or nothing further would be read.
 */
import { BasePage, tracked } from '@app/components/base';
import { CodeScanner } from '@app/components/scanner/CodeScanner';
import { bases } from '@app/services/api/bases';
import { trackEventNames } from '@app/services/strings';
import { createRef } from 'react';
import { commaList, importedContact, invoiceOf } from '../scan/cardContact';
import { readMECardData, readVCardData } from '../scan/cards';
import { isWebLink } from '../scan/markers';
import { courseSignIn } from './courseSignIn';
import type { ScanPageParams } from './ScanCodePage';

/** The address book's scanner: signs in to a course, and takes a card into the external contacts. */
class ImportPage extends BasePage<'tabAddressBook', ScanPageParams> {
  private scanner = createRef<CodeScanner>();

  private onCodeRead = ({ nativeEvent }: { nativeEvent?: { data?: string } }) => {
    if (nativeEvent?.data) return this._onDataHandle(nativeEvent.data);
    this.router.jumpPop();
    this.toast('扫码失败');
  };

  private _onDataHandle(text: string) {
    // Comes first because a sign-in code is itself an address and could otherwise be opened as a
    // web link.
    const lesson = courseSignIn(text);
    if (lesson) return this._onCourseSignIn(lesson);
    if (text.includes('BEGIN:VCARD')) return this.takeCard(text);
    if (text.includes('MECARD'))
      return this.router.replace('businessCardMsg', { data: readMECardData(text) });
    const pieces = commaList(text);
    const invoice = pieces && invoiceOf(pieces);
    if (invoice) return this.router.replace('invoice', { data: invoice });
    if (isWebLink(text)) return this.router.replace('webViewPage', { url: text, shareMenuType: 1 });
    this.log(text);
    this.scanner.current?.restart();
  }

  private takeCard(text: string) {
    let user: object | undefined;
    try {
      // A card that cannot be read and a reader that throws end alike: user stays undefined, and
      // the scanner starts again below.
      const read = readVCardData(text);
      // Several cards in one code fill no field.
      user = read && importedContact(Array.isArray(read) ? {} : read);
    } catch (problem) {
      this.log(problem);
    }
    if (user) return this.router.replace('createrContact', { user });
    this.toast('此二维码无效');
    this.scanner.current?.restart();
  }

  private _onCourseSignIn({ resourceID, solutionCode }: Record<string, string>) {
    const again = (text: string) => {
      this.toast(text);
      this.scanner.current?.restart();
    };
    // The code may lack either value or carry it empty, as in resourceID=&solutionCode=7; both
    // cases stop before any request.
    if (!resourceID || !solutionCode) return again('签到失败');
    const list = `${bases.BrantelGroupWebApi}CareerDev/WechartTaskCenter/SignInListSol`;
    // The values go in without encoding because they were never decoded when taken from the code.
    this.fetch<{ status?: unknown; message?: string }>({
      url: `${list}?resourceID=${resourceID}&solutionCode=${solutionCode}`,
      isBare: true,
      // An empty answer has no status and so counts as a failed sign-in.
      take: ({ status, message } = {}) => {
        if (!status) return again(message || '签到失败');
        this.toast(message ?? '签到成功');
        this.router.jumpPop();
      },
      failed: (text, { body }) => again(body ? text : '系统正在开小差，请稍候再试'),
    });
  }

  render() {
    const { title = '签到', style } = this.props;
    return (
      <CodeScanner
        ref={this.scanner}
        style={style}
        bar={this.renderNavBar({ title })}
        onCodeRead={this.onCodeRead}
      />
    );
  }
}

export const ScanImportPage = tracked(trackEventNames.Track_ScanCode, ImportPage);
