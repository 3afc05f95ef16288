import { BasePage, tracked } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import { type AlphabetSection, AlphabetSectionList } from '@app/components/widgets/AlphabetSectionList';
import { trackEventNames } from '@app/services/strings';
import { color } from '@app/services/theme';
import { createRef } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { ContactMenuPopup, type MenuEntry } from '../ContactMenuPopup';
import { type ListedContact, rowsIn } from '../contacts';
import { ContactReach } from './ContactReach';
import { ExternalRow } from './ExternalRow';

type ContactSection = AlphabetSection<ListedContact>;

interface State {
  /** Names of the labels that the list is narrowed to. */
  labels: readonly string[];
}

const HEAD = 30;
const LETTERS = 30;

/** The user's contacts outside the group, by initial letter. */
class ExternalContacts extends BasePage<'tabAddressBook', {}, State> {
  state: State = { labels: [] };
  private reach = createRef<ContactReach>();
  private menu = createRef<ContactMenuPopup>();

  private book = this.loaded<ContactSection[]>({
    url: () => this.apis.contactGetListDataPingYin,
    by: 'post',
    body: () => ({ index: 0, psize: 1000, label: this.state.labels.join(',') }),
    read: rowsIn,
    failText: '请求失败，请稍后再试',
    loading: false,
  });

  componentDidMount() {
    this.book.load();
    this.hear('refreshContact', this.book.load);
    this.hear('contactLabelDeleted', (name) => {
      const { labels } = this.state;
      if (labels.includes(name)) this.narrow(labels.filter((label) => label !== name));
    });
  }

  /** Contacts under other labels do not stand in for those that did not come. */
  private narrow = (labels: readonly string[]) => this.setState({ labels }, this.book.restart);

  private filter = () =>
    this.router.jumpToPage('screeningContact', {
      labels: this.state.labels,
      callBack: this.narrow,
    });

  private search = () => this.router.jumpToPage('searchContact');

  private open = (contact: ListedContact) =>
    this.router.jumpToPage('kvzcontactDetails', { contact, RefreshBC: this.book.load });

  private add = ({ scenes }: MenuEntry) =>
    this.router.jumpToPage(scenes, {
      RefreshBC: this.book.load,
      scenes: 'createrContact',
      title: '新增联系人',
    });

  private renderHead = ({ section }: { section: ContactSection }) => {
    return (
      <View style={[styles.head, { backgroundColor: this.styles.containerView.backgroundColor }]}>
        <Text style={styles.note}>{section.pinYin}</Text>
      </View>
    );
  };

  private renderContact = ({ item }: { item: ListedContact }) => (
    <ExternalRow contact={item} reach={this.reach} onOpen={this.open} edge={LETTERS} />
  );

  private renderBook = (sections: ContactSection[]) => (
    <AlphabetSectionList<ListedContact>
      sectionData={sections}
      sectionHeight={HEAD}
      itemHeight={60}
      renderSectionHeader={this.renderHead}
      renderItem={this.renderContact}
      callbackRefresh={this.book.load}
      contentContainerStyle={sections.length ? styles.end : undefined}
    />
  );

  render() {
    const { nav_search } = this.Images.icon_navBtn;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: '外部联系人',
          rightButton: this.renderRightButton({
            images: [
              { source: this.Images.Dcontact_screening.source, label: '筛选', onPress: this.filter },
              { source: nav_search, onPress: this.search },
            ],
          }),
        })}
        {this.book.render(this.renderBook)}
        <TouchableOpacity
          role="button"
          aria-label="添加联系人"
          style={styles.add}
          onPress={() => this.menu.current?.show()}
        >
          <Image source={this.Images.Dcontact_add.source} style={styles.addIcon} />
        </TouchableOpacity>
        <ContactMenuPopup ref={this.menu} chooseClick={this.add} />
        <ContactReach ref={this.reach} />
        {this.renderWaterMark()}
      </View>
    );
  }
}

export const ExternalContactPage = tracked(trackEventNames.Track_ExternalContact, ExternalContacts);

const styles = StyleSheet.create({
  // The last contact comes out from under the button that adds one.
  end: { paddingBottom: 90 },
  head: { height: HEAD, paddingHorizontal: 16, justifyContent: 'center' },
  add: { position: 'absolute', right: 15, bottom: 60 },
  addIcon: { width: 68, height: 68 },
  note: { fontSize: 14, color: color.textSecondary },
});
