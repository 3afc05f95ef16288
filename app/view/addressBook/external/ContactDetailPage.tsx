import { dial, writeMail } from '@app/components/addressBook/reach';
import { BasePage } from '@app/components/base';
import { DividerLine } from '@app/components/formRow';
import { SectionHeader } from '@app/components/widgets/SectionHeader';
import { color } from '@app/services/theme';
import { createRef, Fragment } from 'react';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { CardPicture, ContactLine } from './ContactLine';
import { ContactMenuPopup, type MenuEntry } from './ContactMenuPopup';
import { contactOf, type ExternalContactEntry, type ListedContact } from './contacts';

interface ContactDetailParams {
  contact?: ListedContact;
  /** The contact was deleted. */
  RefreshBC?: () => void;
}

/** One external contact. */
export class ContactDetailPage extends BasePage<
  'tabAddressBook',
  ContactDetailParams,
  { details?: ExternalContactEntry }
> {
  state: { details?: ExternalContactEntry } = {};
  private menu = createRef<ContactMenuPopup>();
  private code = this.props.contact?.code ?? '';
  /** Nothing was saved since the details came: the next change would undo it. */
  private isNewest = false;

  componentDidMount() {
    this.load();
    this.hear('perhapsSaved', this.reload);
  }

  private load = (then?: (details: ExternalContactEntry) => void) =>
    this.fetch<ExternalContactEntry>({
      url: `${this.apis.contactDetail}?userID=${encodeURIComponent(this.code)}`,
      loading: !!then,
      take: (found) => {
        if (!found) return;
        const details = contactOf(found);
        this.isNewest = true;
        this.setState({ details });
        then?.(details);
      },
      // What is known stays on show; only who wants to change it has to hear.
      failed: (text) => then && this.toast(text),
    });

  private reload = () => {
    this.isNewest = false;
    this.load();
  };

  /** Pages that save the whole contact get it whole: without its details they would empty it. */
  private withDetails(open: (details: ExternalContactEntry) => void) {
    const { details } = this.state;
    if (details && this.isNewest) open(details);
    else this.load(open);
  }

  private edit = () =>
    this.withDetails((details) =>
      this.router.jumpToPage('createrContact', {
        user: { ...details, type: false },
        title: '编辑联系人',
        detailRefreshBC: this.reload,
      }),
    );

  private chooseLabels = () =>
    this.withDetails((user) => this.router.jumpToPage('contactLabel', { user, editorLabelCB: this.reload }));

  private remove = () =>
    void this.submit({
      url: `${this.apis.contactDelExtrContact}?code=${encodeURIComponent(this.code)}`,
      by: 'get',
      accepted: () => this.props.RefreshBC?.(),
      done: () => this.router.jumpPop(),
      perhapsDone: () => this.props.RefreshBC?.(),
    });

  private chosen = ({ scenes }: MenuEntry) => (scenes === 'deleteContact' ? this.remove() : this.edit());

  private renderText = (text: string) => (
    <Text selectable style={[styles.text, styles.plain]}>
      {text}
    </Text>
  );

  private renderLinks = (values: readonly string[], open: (value: string) => void) =>
    values.map((value, at) => (
      <TouchableOpacity key={at} role="link" onPress={() => open(value)}>
        <Text style={[styles.text, styles.accent]}>{value}</Text>
      </TouchableOpacity>
    ));

  render() {
    const contact = this.state.details ?? contactOf(this.props.contact);
    const work = [
      ['公司', contact.company],
      ['职位', contact.position],
      ['地址', contact.address],
    ];
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: '联系人详情',
          rightButton: this.renderRightButton({
            images: [
              {
                source: this.Images.icon_navBtn.nav_more_right,
                onPress: () => this.menu.current?.show(),
              },
            ],
          }),
        })}
        <ScrollView style={{ flex: 1 }}>
          {contact.photo ? <CardPicture uri={contact.photo} width={this.windowWidth} /> : null}
          <SectionHeader />
          <ContactLine label="姓名" isRequired>
            {this.renderText(contact.name)}
          </ContactLine>
          <DividerLine />
          <ContactLine label="手机">{this.renderLinks(contact.phones, dial)}</ContactLine>
          <DividerLine />
          <ContactLine label="邮箱">{this.renderLinks(contact.emails, writeMail)}</ContactLine>
          <SectionHeader />
          {work.map(([label, text], at) => (
            <Fragment key={label}>
              {at > 0 && <DividerLine />}
              <ContactLine label={label}>{this.renderText(text)}</ContactLine>
            </Fragment>
          ))}
          <SectionHeader />
          <ContactLine label="备注">{this.renderText(contact.mark)}</ContactLine>
          <DividerLine />
          <TouchableOpacity role="button" onPress={this.chooseLabels}>
            <ContactLine label="标签" hasArrow>
              {this.renderText(contact.label)}
            </ContactLine>
          </TouchableOpacity>
          <View style={styles.end} />
        </ScrollView>
        <ContactMenuPopup ref={this.menu} type="edit" chooseClick={this.chosen} />
        {this.renderWaterMark()}
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  text: { paddingVertical: 15, fontSize: 15, lineHeight: 20, overflowWrap: 'anywhere' },
  end: { height: 50 },
  plain: { color: color.textPrimary },
  accent: { color: color.primary },
});
