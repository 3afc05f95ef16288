/*
 * Shows and edits one document of the seal form, and sends its photo as soon as it is picked. The
 * document itself belongs to the parent: edits go out through onChange as partial changes under
 * the document's key and come back as props. The row keeps for itself just the raw text of the
 * copies, the upload progress and the running transfer. That transfer also marks which upload is
 * current: its callbacks check that they still belong to it, so what has been cancelled or
 * replaced changes nothing afterwards.
 */
import { BaseComponent } from '@app/components/base';
import { TextInputRow } from '@app/components/form';
import { Image } from '@app/components/kit/Image';
import { ProgressCircle } from '@app/components/kit/ProgressCircle';
import { SelectPhotoControl } from '@app/components/photoPicker';
import { baseUrls } from '@app/services/config';
import { Platform } from '@app/services/native/host';
import type { PickedItem } from '@app/services/native/types';
import { HttpTransfer } from '@app/services/request/HttpTransfer';
import { sealApplication as texts } from '@app/services/strings/sealApplication';
import { color } from '@app/services/theme';
import { uuidGenerator } from '@app/services/tools/uuidGenerator';
import { StyleSheet, Text, TextInput, TouchableOpacity, View } from 'react-native';
import { copiesOf, type SealDocument } from './application';

interface RowProps {
  title: string;
  document: SealDocument;
  canDelete: boolean;
  /**
   * The receiver merges the change into the document with this key, so fields left out keep their
   * values.
   */
  onChange: (key: string, changed: Partial<SealDocument>) => void;
  onDelete: (key: string) => void;
}

interface State {
  /** Of a picture that is on its way, from 0 to 1. */
  progress: number;
  /**
   * The raw text of the field. It may be "" or "05" for a while, when stampNumber in the document
   * is already 1 or 5.
   */
  copies: string;
}

/**
 * An attachment without a file. Spread over the old one, it wipes name, extension and address
 * together.
 */
const nothing = { fileName: '', fileExtension: '', filePath: '' };
/**
 * Takes what follows the last slash and drops characters that file systems reserve:
 * "/DCIM/a:b[1].jpg" becomes "ab1.jpg".
 */
const safeName = (path: string) => (path.split('/').at(-1) ?? '').replace(/[|*{}:"<>?/\\[\]]/g, '');

/** One document to be stamped: its name, the number of copies, and a photo that is sent at once. */
export class SealDocumentRow extends BaseComponent<RowProps, State> {
  state: State = { progress: 0, copies: String(this.props.document.stampNumber) };
  /**
   * The upload whose callbacks still count; undefined when none is running.
   */
  private transfer?: HttpTransfer;

  componentDidMount() {
    // A restart has cut its way short.
    if (this.props.document.isSending) this.change({ isSending: false });
  }

  componentWillUnmount() {
    this.abort();
  }

  /** Nobody is told that a transfer failed which the user has ended. */
  private abort() {
    const { transfer } = this;
    // Cleared before the abort, so that a callback set off by it no longer finds its own transfer
    // here and returns at once.
    this.transfer = undefined;
    transfer?.xhr.abort();
  }

  private change = (changed: Partial<SealDocument>) => this.props.onChange(this.props.document.key, changed);

  /**
   * Merges into the single attachment and ends the sending. As "more" is spread last, upload can
   * still set isSending to true. With an empty attachment just the sending ends, and name and
   * address stay as they were.
   */
  private attach(attachment: Partial<typeof nothing>, more: Partial<SealDocument> = {}) {
    const [before] = this.props.document.attachmentsMobile;
    this.change({ attachmentsMobile: [{ ...before, ...attachment }], isSending: false, ...more });
  }

  /**
   * The document gets a usable number while the user is still typing; the field keeps the text. An
   * emptied field thus means 1 copy in the document.
   */
  private setCopies = (typed: string) => {
    const [stampNumber, problem] = copiesOf(typed);
    if (problem) this.toast(problem);
    // What is typed stays until the field is left: "05" is 5, and no 15.
    this.setState({ copies: typed });
    this.change({ stampNumber });
  };

  /**
   * Counts from the document's number and not from the text: with "05" in the field, plus leads to
   * 6. Minus at 1 and plus at 99 do nothing, which keeps the number within the two characters the
   * field takes.
   */
  private step(by: number) {
    const copies = this.props.document.stampNumber + by;
    if (copies >= 1 && copies <= 99) this.setCopies(String(copies));
  }

  private upload = async ([picked]: PickedItem[]) => {
    // Nothing picked leaves the present picture as it is.
    if (!picked) return;
    const { filePath } = picked;
    const isIos = Platform.OS === 'ios';
    const fileName = isIos ? `${await uuidGenerator.getRandomUUID()}.JPG` : safeName(filePath);
    // The old address is wiped before the new upload starts. If that fails, the former file must
    // not stand in for the new picture. The picture itself is shown at once from its local path.
    this.attach({ ...nothing, fileName }, { imageslist: [{ url: filePath }], isSending: true });
    this.setState({ progress: 0 });

    const transfer = new HttpTransfer(true);
    this.transfer = transfer;
    // A late report of a replaced upload would otherwise move the circle of the new one.
    transfer.updateProgress = (progress) => this.transfer === transfer && this.setState({ progress });
    const uri = isIos ? filePath : `file://${filePath}`;
    const file = { uri, name: fileName, type: 'image/jpeg' };
    await transfer.upload(baseUrls.FileUploadURL, { file }, (error, reply) => {
      // The upload was cancelled or replaced, or the row is gone: no change and no toast.
      if (this.transfer !== transfer) return;
      this.transfer = undefined;
      // Success is an array whose first entry is the id of the stored file; another kind of reply
      // counts as failed.
      const [id] = Array.isArray(reply) ? reply : [];
      // Taken from the picked path, dot included: ".jpg" for "IMG_1.jpg". A path that ends without
      // an extension gets ".jpeg".
      const fileExtension = /\.\w+$/.exec(filePath)?.[0] ?? '.jpeg';
      // After a failure filePath stays empty, which is how renderPicture recognises it, and the
      // file name remains visible.
      this.attach(id ? { filePath: baseUrls.FileDownloadURL + id, fileExtension } : {});
      if (!id && error) this.toast(texts.uploadFileError);
    });
  };

  private removePicture = () => {
    // Ended first, or an answer arriving later would give an address to a picture that is gone.
    // The badge and the cancel button both come here.
    this.abort();
    this.attach(nothing, { imageslist: [] });
  };

  private renderPicture() {
    const { progress } = this.state;
    const { imageslist = [], attachmentsMobile, isSending } = this.props.document;
    // Failure is derived and not stored: there is a picture, it is not being sent, and it has no
    // address. An upload cut short by a restart therefore shows as failed once componentDidMount
    // has cleared isSending.
    const hasFailed = imageslist.length > 0 && !isSending && !attachmentsMobile[0].filePath;
    // A progress of 0.5 shows as 49% and 1 as 99%, while 0.05 stays at 5%.
    const sent = Math.round(progress * 100);
    // The last step is the server's answer.
    const percent = sent > 5 ? sent - 1 : sent;
    return (
      <View style={styles.picture}>
        <View>
          <SelectPhotoControl
            maxCount={1}
            noShowDeleteBtn
            selectTag="activity_detailed_picture"
            selectPhoto={imageslist}
            selectBoxStyle={styles.slot}
            scrollStyle={styles.slot}
            onPicked={this.upload}
          />
          {(isSending || hasFailed) && (
            <View pointerEvents="none" style={[styles.slot, styles.cover]}>
              {hasFailed ? (
                <Text style={styles.state}>{texts.uploadError}</Text>
              ) : (
                <>
                  <ProgressCircle size={26} progress={progress} color="#fff" />
                  <Text style={styles.state}>{`${percent}%`}</Text>
                </>
              )}
            </View>
          )}
          {imageslist.length > 0 && !isSending && (
            <TouchableOpacity
              role="button"
              aria-label="删除图片"
              hitSlop={10}
              style={styles.badge}
              onPress={this.removePicture}
            >
              <Image source={this.Images.ic_delete.del_badge_blue} style={{ width: 18, height: 18 }} />
            </TouchableOpacity>
          )}
        </View>
        <Text numberOfLines={2} style={styles.file}>
          {imageslist.length ? attachmentsMobile[0].fileName : texts.uploadFile}
        </Text>
        {isSending && (
          <TouchableOpacity role="button" style={styles.cancel} onPress={this.removePicture}>
            <Text style={styles.cancelText}>{texts.cancel}</Text>
          </TouchableOpacity>
        )}
      </View>
    );
  }

  private renderCopies() {
    const button = (label: string, name: 'icon_decrease' | 'icon_add', by: number) => (
      <TouchableOpacity role="button" aria-label={label} hitSlop={8} onPress={() => this.step(by)}>
        <Image source={this.Images[name].source} style={{ width: 24, height: 24 }} />
      </TouchableOpacity>
    );
    // Leaving the field replaces the text by the number that was kept: "05" turns into "5", and ""
    // into "1".
    return (
      <View style={styles.copies}>
        <Text style={styles.label}>{texts.copies}</Text>
        {button('减少', 'icon_decrease', -1)}
        <TextInput
          aria-label={texts.copies}
          keyboardType="numeric"
          maxLength={2}
          value={this.state.copies}
          style={styles.count}
          onChangeText={this.setCopies}
          onBlur={() => this.setState({ copies: String(this.props.document.stampNumber) })}
        />
        {button('增加', 'icon_add', 1)}
      </View>
    );
  }

  render() {
    const { title, document, canDelete, onDelete } = this.props;
    return (
      <View style={styles.box}>
        <View style={styles.head}>
          <Text role="heading" style={styles.title}>
            {title}
          </Text>
          {canDelete && (
            <TouchableOpacity role="button" hitSlop={8} onPress={() => onDelete(document.key)}>
              <Text style={styles.buttonText}>{texts.delete}</Text>
            </TouchableOpacity>
          )}
        </View>
        <TextInputRow
          text={texts.fileName}
          vereist
          color={color.colorAlertButton}
          multiline
          blurOnSubmit
          maxLength={20}
          showTopBorder
          showBottomBorder
          placeholder={texts.placeInputFileName}
          defaultValue={document.fileName}
          onChangeText={(fileName) => this.change({ fileName })}
        />
        {this.renderCopies()}
        {this.renderPicture()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  box: { marginTop: 10, paddingHorizontal: 16, paddingBottom: 12, backgroundColor: color.container },
  head: { height: 44, flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1, fontSize: 15, fontWeight: 'bold', color: color.textPrimary },
  copies: { height: 48, flexDirection: 'row', alignItems: 'center' },
  label: { flex: 1, fontSize: 14, color: color.textPrimary },
  count: { width: 48, fontSize: 15, textAlign: 'center', color: color.textPrimary },
  picture: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  slot: { width: 60, height: 60, margin: 0 },
  cover: {
    position: 'absolute',
    top: 0,
    left: 0,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 4,
    backgroundColor: '#000a',
  },
  state: { fontSize: 11, lineHeight: 16, color: '#fff' },
  badge: { position: 'absolute', top: -6, right: -6 },
  file: { flex: 1, fontSize: 13, lineHeight: 18, color: color.textSecondary },
  cancel: { height: 44, paddingHorizontal: 8, justifyContent: 'center' },
  cancelText: { fontSize: 14, color: color.textSecondary },
  buttonText: { fontSize: 14, color: color.addressBookText1 },
});
