import { FormPage } from '@app/components/form';
import { type ScanRequest, tellsNothing } from '@app/components/scanner/records';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { host, Platform } from '@app/services/native/host';
import { Refusal } from '@app/services/request/ask';
import { Delivery } from '@app/services/request/delivery';
import { color } from '@app/services/theme';
import type { ReactNode } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { CardPicture } from '../ContactLine';
import { contactOf, type ListedContact, madeOf, type ScannedCard, storedPhoto } from '../contacts';
import { contactRows, type FilledContact } from './contactRows';

interface ContactFormParams {
  /** Fills the form: a contact to change, one of the phone, or a scanned card. */
  user?: ScannedCard;
  /** The contact was saved. */
  detailRefreshBC?: () => void;
}

const filledWith = (user: ScannedCard = {}): FilledContact => ({
  ...contactOf(user),
  type: !!user.type,
  completeType: user.completeType === true,
});

const LIST = 'externalContact';
/** Anything shorter is no picture. */
const SHORTEST_PHOTO = 11;

/** An external contact to enter or to change. */
export class ContactFormPage extends FormPage<'tabAddressBook', ContactFormParams, FilledContact> {
  state = this.begin(filledWith(this.props.user));
  protected title = this.props.title ?? '新建联系人';
  protected kept = { as: 'externalContactForm', of: JSON.stringify(this.props.user) };
  protected sending = { text: '完成', isInBar: true };
  protected look = { color: color.addressBookText1 };

  protected delivery = new Delivery(
    this.props.user?.code ? undefined : async ([sent]: [ListedContact]) => (await madeOf(sent))?.code,
  );

  protected rows = () => contactRows((set) => this.router.jumpToPage('contactLabel', { callBack: set }));

  private scanAgain = () => {
    const request: ScanRequest = {
      scenes: 'createrContact',
      title: '新增联系人',
      sourceType: true,
      callback: (card?: ScannedCard) => {
        if (!tellsNothing(card)) this.enter({ ...filledWith(card), code: this.values.code });
      },
    };
    this.router.jumpToPage('ScanCodeOCRPage', request);
  };

  /** What the contact's record says of its picture. */
  private async photoToSave({ photo, completeType }: FilledContact): Promise<string> {
    if (photo.length < SHORTEST_PHOTO) return photo;
    if (!completeType) return storedPhoto(photo);
    const filePath = Platform.OS === 'ios' ? `file://${photo}` : photo;
    const [stored] = await host.NetworkingManager.uploadFiles({
      bucket: 'Office',
      urlString: this.comApis.fileUploadURL,
      files: [{ filePath, scale: 0.3, quality: 0.3 }],
    }).catch(() => []);
    if (!stored) throw new Refusal('图片上传失败');
    return stored;
  }

  protected async send({ type, completeType, ...contact }: FilledContact) {
    const photo = await this.photoToSave({ ...contact, type, completeType });
    await this.delivery.send((made) => {
      const body = [{ ...contact, code: this.values.code || made || null, photo }];
      return { url: this.apis.contactAddExContact, by: 'post', body };
    });
    eventBus.emit('refreshContact');
    this.props.detailRefreshBC?.();
    // From a photographed card back over the pages that it was scanned with.
    const isBelow = globals.myActions.state.routes.some(({ routeName }) => routeName === LIST);
    return () => (type && isBelow ? this.router.jumpPopTo(LIST) : this.goBack());
  }

  /** A form that a photographed card has opened lies on the page where the card was cut out. */
  private goBack = () => this.router.jumpPop(this.props.user?.type ? { popNum: 2 } : undefined);

  protected leave = async () => (this.life.isBusy ? this.toast('正在提交，请稍候') : this.goBack());

  protected around = (rows: ReactNode) => {
    const { photo, type } = this.values;
    if (!photo) return rows;
    return (
      <>
        <View style={styles.picture}>
          <CardPicture uri={type ? `file://${photo}` : photo} width={this.windowWidth} />
          <TouchableOpacity role="button" style={styles.again} onPress={this.scanAgain}>
            <Text style={styles.againText}>重新扫描</Text>
          </TouchableOpacity>
        </View>
        {rows}
      </>
    );
  };

  render() {
    return (
      <>
        {super.render()}
        {this.renderWaterMark()}
      </>
    );
  }
}

const AGAIN = 38;

const styles = StyleSheet.create({
  picture: { marginBottom: 10, paddingBottom: AGAIN / 2 },
  again: {
    position: 'absolute',
    bottom: 0,
    alignSelf: 'center',
    width: 110,
    height: AGAIN,
    borderRadius: AGAIN / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.primary,
  },
  againText: { fontSize: 15, color: color.textPureWhite },
});
