import { BasePage, tracked } from '@app/components/base';
import { toLookAt } from '@app/components/photoBrowser/photos';
import { captureView } from '@app/components/sharePanel';
import { MainButton } from '@app/components/widgets/MainButton';
import { Platform } from '@app/services/native/host';
import { PermissionsManager } from '@app/services/native/PermissionsManager';
import { trackEventNames } from '@app/services/strings';
import { color } from '@app/services/theme';
import { createRef } from 'react';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { type BusinessCardRecord, fetchCard, newCard } from '../card/record';
import { contactOf } from './contactOf';
import { QRCode } from './QRCode';

const CODE = 200;

/** The user's card as a code that other phones save among their contacts. */
class MyQRCode extends BasePage<'businessCard'> {
  /** What the code says. It tells the time, so it is another text each time. */
  private codeText = '';
  private card = this.loaded<BusinessCardRecord>({
    from: fetchCard,
    read: (card) => this.written(card ?? { ...newCard(), position: '', phone: [''] }),
  });
  private framed = createRef<View>();

  componentDidMount() {
    this.card.load();
    this.hear('updateBusinessCardData', (card) => {
      const { qrCodeUrl } = this.card.data ?? {};
      this.card.fill(this.written({ ...card, qrCodeUrl }));
    });
  }

  private written(card: BusinessCardRecord) {
    this.codeText = contactOf(card).getFormattedString2();
    return card;
  }

  private edit = () =>
    this.router.jumpToPage('businessCardEdit', { title: this.strings.myCard, data: this.card.data });

  private enlarge = async () => {
    const taken = () => captureView(this.framed.current).catch(this.log);
    const photo = this.card.data?.qrCodeUrl || (await taken());
    if (photo) this.router.jumpToPage('seePhotoBrowser', toLookAt([photo]));
  };

  private save = async () => {
    const kind = Platform.OS === 'ios' ? 'photo' : 'storage';
    if (!(await PermissionsManager.ensure(kind, undefined, this.toast))) return;
    const { saveToCamera, saveFail, myQRCode } = this.strings;
    const picture = await captureView(this.framed.current).catch(() => '');
    this.utils.savePhotoToLocalCamera(picture, myQRCode, (isSaved) =>
      this.toast(isSaved ? saveToCamera : saveFail),
    );
  };

  private renderCard = ({ name }: BusinessCardRecord) => {
    const { scanCue, editCard } = this.strings;
    return (
      <>
        <View ref={this.framed} style={styles.framed}>
          <Text style={styles.name}>{name}</Text>
          {/* The picture is taken while it is pressed. */}
          <TouchableOpacity
            role="button"
            aria-label="放大二维码"
            activeOpacity={1}
            onPress={this.enlarge}
            style={styles.code}
          >
            <QRCode text={this.codeText} size={CODE} />
          </TouchableOpacity>
          <Text style={styles.hint}>{scanCue}</Text>
        </View>
        <MainButton isFramed title={editCard} style={styles.edit} onPress={this.edit} />
      </>
    );
  };

  render() {
    const { myQRCode, save } = this.strings;
    return (
      <View style={styles.page}>
        {this.renderNavBar({
          title: myQRCode,
          rightButton: this.card.data && this.renderRightButton({ title: save, onPress: this.save }),
        })}
        <ScrollView style={{ flex: 1 }} contentContainerStyle={styles.content}>
          {this.card.render(this.renderCard)}
        </ScrollView>
        {this.renderLoading()}
      </View>
    );
  }
}

export const MyQRCodePage = tracked(trackEventNames.Track_MyQRCode, MyQRCode);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.colorBgGray },
  content: { flexGrow: 1, justifyContent: 'space-between', padding: 16 },
  framed: {
    alignItems: 'center',
    paddingVertical: 32,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: color.divider,
    backgroundColor: color.container,
  },
  name: { fontSize: 22, lineHeight: 30, fontWeight: 'bold', textAlign: 'center', color: color.textPrimary },
  code: { width: CODE, height: CODE, marginVertical: 28 },
  hint: { fontSize: 13, lineHeight: 20, textAlign: 'center', color: color.textSecondary },
  edit: { alignSelf: 'center', width: 120, minHeight: 40, marginVertical: 24 },
});
