/*
 * Lists the attachments of a dispatch in a pop-up, downloads and opens PDFs itself and hands other
 * files to onOpen. A press on a PDF starts openPdf, which records a transfer under the file's
 * address; from this state the row draws a progress ring, and a press on the ring stops the
 * download. All changes to the transfers go through follow. Since a download can outlast the
 * user's interest, its results are checked against the abort signal and the life of the page
 * before they show.
 */
import { BaseComponent } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import { PopupPage } from '@app/components/kit/PopupPage';
import { ProgressCircle } from '@app/components/kit/ProgressCircle';
import { openDocument } from '@app/services/files';
import { appStyles, color } from '@app/services/theme';
import { createRef } from 'react';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { type Attachment, iconOf, namesPdf } from './dispatches';
import { pathOfPdf } from './pdf';

export interface AttachmentPopupProps {
  attachments: Attachment[];
  /** Which of its texts tells what kind of file it is. */
  kindIn: keyof Attachment;
  /** Any file but a PDF, which the pop-up opens itself. */
  onOpen: (attachment: Attachment) => void;
  /** A download has begun; what it gives is called at its end. */
  wait?: () => () => void;
}

interface Transfer {
  /**
   * From 0 to 100; the ring divides it by 100.
   */
  percent: number;
  stop: () => void;
}

/** The attachments of a dispatch, from the lower edge. */
export class AttachmentPopup extends BaseComponent<
  AttachmentPopupProps,
  { transfers: Record<string, Transfer> }
> {
  /** By address. */
  state: { transfers: Record<string, Transfer> } = { transfers: {} };
  private popup = createRef<PopupPage>();
  private texts = this.config.importDispatchDetails;

  show = () => this.popup.current?.show();
  private hide = () => this.popup.current?.dismiss();

  /**
   * Sets the transfer of one address, or removes it when none is given. The update starts from the
   * newest state, so downloads running side by side keep each other's entries.
   */
  private follow(url: string, transfer?: Transfer) {
    if (this.life.isOver) return;
    this.setState(({ transfers: { [url]: _, ...others } }) => ({
      transfers: transfer ? { ...others, [url]: transfer } : others,
    }));
  }

  /** What was stopped, or ends after the page was left, opens nothing and tells nothing. */
  private openPdf = async (attachment: Attachment) => {
    const { name, url } = attachment;
    // One controller for each press, so stopping one file leaves the other downloads running.
    const controller = new AbortController();
    const { signal } = controller;
    // A function and not a value, because either answer can change while the download runs.
    const isWanted = () => !signal.aborted && !this.life.isOver;
    // The abort comes first: progress that still arrives then fails isWanted and cannot bring back
    // the ring that follow removes.
    const stop = () => {
      controller.abort();
      this.follow(url);
      this.toast('取消成功');
    };
    // Does nothing until onBegin replaces it, so the call at the end works even when no download
    // began or the owner gave no wait.
    let ended = () => {};
    const onBegin = () => {
      ended = this.props.wait?.() ?? ended;
    };
    const onProgress = (percent: number) => isWanted() && this.follow(url, { percent, stop });
    const open = async () => {
      const path = await pathOfPdf(attachment, { signal, onBegin, onProgress });
      // "Plan.PDF" is opened under the title "Plan"; the case of the ending does not matter.
      const title = name.replace(/\.pdf/i, '');
      const told = (error: unknown) => error && this.toast('未找到打开该附件的应用');
      if (isWanted()) openDocument(path, title, 'pdf', told);
    };
    const failed = (text: string) => isWanted() && this.toast(text);
    // Recorded before the wait, so the ring appears at 0 percent and another press on the row
    // finds a transfer already there.
    this.follow(url, { percent: 0, stop });
    await this.busily(open, { work: controller, loading: false, failed });
    ended();
    // After a stop the entry is already gone, and a new press may have put another transfer under
    // the same address. Removing it here would take away the ring of that newer download.
    if (!signal.aborted) this.follow(url);
  };

  private press = (attachment: Attachment) => {
    // Keeps one address from being downloaded twice at once, since the second transfer would
    // overwrite the first and its stop.
    if (this.state.transfers[attachment.url]) return this.toast(this.texts.downloading);
    // The pop-up stays open for a PDF, as the ring in its row is where progress shows and where
    // the download can be stopped.
    if (namesPdf(attachment[this.props.kindIn])) return void this.openPdf(attachment);
    this.hide();
    this.props.onOpen(attachment);
  };

  private renderRing({ percent, stop }: Transfer) {
    return (
      <TouchableOpacity role="button" aria-label="取消下载" hitSlop={10} style={styles.ring} onPress={stop}>
        <ProgressCircle progress={percent / 100} size={28} thickness={5} color="#3498db" unfilledColor="#ccc">
          <Image source={this.Images.informationSearch_delet.source} style={styles.stop} />
        </ProgressCircle>
      </TouchableOpacity>
    );
  }

  /**
   * An arrow function, because it is handed to map on its own and still needs this.
   */
  private renderRow = (attachment: Attachment) => {
    // The ring is a sibling of the row's button and lies over the icon, both 16 from the left and
    // 28 wide. A press on it therefore stops the download and does not count as a press on the
    // row.
    const transfer = this.state.transfers[attachment.url];
    return (
      <View key={attachment.url}>
        <TouchableOpacity role="button" style={styles.row} onPress={() => this.press(attachment)}>
          <Image source={iconOf(attachment[this.props.kindIn]).source} style={styles.icon} />
          <Text numberOfLines={2} style={styles.name}>
            {attachment.name}
          </Text>
        </TouchableOpacity>
        {transfer && this.renderRing(transfer)}
      </View>
    );
  };

  render() {
    return (
      <PopupPage ref={this.popup} animateType="bottomup" height={400}>
        <Text style={styles.heading}>{this.texts.aboutAccessory}</Text>
        <ScrollView style={{ flex: 1 }}>{this.props.attachments.map(this.renderRow)}</ScrollView>
        <TouchableOpacity role="button" style={styles.close} onPress={this.hide}>
          <Text style={styles.closeText}>{this.texts.packup}</Text>
          <Image source={this.Images.info_Triangle_down.source} style={styles.triangle} />
        </TouchableOpacity>
      </PopupPage>
    );
  }
}

const styles = StyleSheet.create({
  heading: {
    paddingHorizontal: 16,
    paddingVertical: 14,
    fontSize: 16,
    fontWeight: '600',
    color: color.textPrimary,
  },
  row: {
    minHeight: 60,
    paddingHorizontal: 16,
    paddingVertical: 10,
    flexDirection: 'row',
    alignItems: 'center',
  },
  icon: { width: 28, height: 28, marginRight: 12, resizeMode: 'contain' },
  name: { flex: 1, fontSize: 15, lineHeight: 21, color: color.textPrimary },
  ring: { position: 'absolute', left: 16, top: 0, bottom: 0, justifyContent: 'center' },
  stop: { width: 10, height: 10 },
  close: {
    height: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    borderTopWidth: appStyles.cssSize.minSize,
    borderTopColor: color.divider,
  },
  closeText: { fontSize: 15, color: color.primary },
  triangle: { width: 10, height: 10, marginLeft: 6, resizeMode: 'contain' },
});
