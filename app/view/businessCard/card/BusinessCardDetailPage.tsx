import { BasePage, tracked } from '@app/components/base';
import { uploaded } from '@app/components/form';
import { captureAsData, captureView } from '@app/components/sharePanel';
import { MainButton } from '@app/components/widgets/MainButton';
import { baseUrls } from '@app/services/config/baseUrls';
import { outside } from '@app/services/config/settings';
import { Platform } from '@app/services/native/host';
import { trackEventNames } from '@app/services/strings';
import { color } from '@app/services/theme';
import { words } from '@app/services/tools/words';
import { createRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { CardFace } from './CardFace';
import { CardSharePopup } from './CardSharePopup';
import { type BusinessCardRecord, fetchCard, newCard } from './record';

/** The pixels of the picture that is shared. */
const PICTURE_WIDTH = 750;

interface Params {
  /** Handed over by its openers; the page does without. */
  data?: BusinessCardRecord;
}

/** The user's own card, to look at and to hand on. */
class BusinessCardDetail extends BasePage<'businessCard', Params> {
  private card = this.loaded<BusinessCardRecord>({
    from: async () => (await fetchCard()) ?? newCard(),
    failText: '请求数据失败',
  });
  private face = createRef<View>();
  private popup = createRef<CardSharePopup>();

  componentDidMount() {
    this.card.load();
    this.hear('updateBusinessCardData', (card) => this.card.fill(card));
  }

  private edit = () =>
    this.router.jumpToPage('businessCardEdit', { title: this.strings.myCard, data: this.card.data });

  private share = () => {
    if (this.card.data?.shareUrl) this.popup.current?.show();
  };

  /** Of the group's page that shows the card to others. */
  private get shareLink() {
    const { code, shareUrl } = this.card.data ?? {};
    if (!shareUrl) return '';
    const environment = this.config.EnvConfig === 'TEST';
    const data = encodeURIComponent(JSON.stringify({ pageType: 'businessCard', code, environment }));
    return `${outside('TavrinShare', baseUrls.TavrinShare)}?data=${data}`;
  }

  private takeToImage = async () => {
    const face = this.face.current;
    if (Platform.OS === 'android') return captureAsData(face, PICTURE_WIDTH);
    const [address] = await uploaded([await captureView(face)]);
    return address;
  };

  private renderCard = (card: BusinessCardRecord) => {
    const isLow = this.windowHeight < 630;
    return (
      <ScrollView style={{ flex: 1 }} contentContainerStyle={[styles.content, isLow && styles.low]}>
        <CardFace ref={this.face} card={card} width={this.windowWidth <= 320 ? 288 : 320} />
        <MainButton isFramed title={this.strings.editCard} style={styles.edit} onPress={this.edit} />
      </ScrollView>
    );
  };

  render() {
    const { name, company, position } = this.card.data ?? {};
    return (
      <View style={styles.page}>
        {this.renderNavBar({
          title: this.strings.myCard,
          rightButton: this.renderRightButton({
            images: [{ source: this.Images.icon_navBtn.nav_share, onPress: this.share }],
          }),
        })}
        {this.card.render(this.renderCard)}
        <CardSharePopup
          ref={this.popup}
          Name={words`${name}的名片`}
          Summary={`${company ?? ''}\r\n${position ?? ''}`}
          PageUrl={this.shareLink}
          createImage={this.takeToImage}
        />
        {this.renderLoading()}
      </View>
    );
  }
}

export const BusinessCardDetailPage = tracked(trackEventNames.Track_BusinessCardMsg, BusinessCardDetail);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.colorBgGray },
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', paddingVertical: 20 },
  low: { justifyContent: 'flex-start' },
  edit: { width: 160, marginTop: 24 },
});
