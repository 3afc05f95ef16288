import { BasePage } from '@app/components/base';
import { type Kept, KeptEntries } from '@app/components/form/KeptEntries';
import { DividerLine } from '@app/components/formRow';
import { BackKey } from '@app/components/kit/backKey';
import { type ScanRequest, tellsNothing } from '@app/components/scanner/records';
import { SectionHeader } from '@app/components/widgets/SectionHeader';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { host, Platform } from '@app/services/native/host';
import { ask } from '@app/services/request/ask';
import { draftOf } from '@app/services/storage/draft';
import { color } from '@app/services/theme';
import { Fragment } from 'react';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { CardPicture, ContactLine } from '../ContactLine';
import { contactOf, type ExternalContactEntry, type ScannedCard, storedPhoto } from '../contacts';
import { badEmail, badPhone, contactProblem } from './checks';
import { LineInput, ValueInputs } from './ValueInputs';

interface ContactFormParams {
  title?: string;
  /** Fills the form: a contact to change, one of the phone, or a scanned card. */
  user?: ScannedCard;
  /** The contact was saved. */
  detailRefreshBC?: () => void;
}

interface State {
  contact: ExternalContactEntry;
  /** The picture is a file of the phone. */
  type: boolean;
  /** That file is still to be uploaded. */
  completeType: boolean;
}

type TextKey = 'company' | 'position' | 'address' | 'mark';

const work: [TextKey, string, string][] = [
  ['company', '公司', '请输入公司名称'],
  ['position', '职位', '请输入职位'],
  ['address', '位置', '请输入位置'],
];

const stateOf = (user: ScannedCard = {}): State => ({
  contact: contactOf(user),
  type: !!user.type,
  completeType: user.completeType === true,
});

const LIST = 'externalContact';
/** Anything shorter is no picture. */
const SHORTEST_PHOTO = 11;

/** An external contact to enter or to change. */
export class ContactFormPage extends BasePage<'tabAddressBook', ContactFormParams, State> {
  state = stateOf(this.props.user);
  private draft = draftOf<Kept<State>>('externalContactForm');

  private change = (changed: Partial<ExternalContactEntry>) =>
    this.setState(({ contact }) => ({ contact: { ...contact, ...changed } }));

  private setPhones = (phones: string[]) => this.change({ phones });
  private setEmails = (emails: string[]) => this.change({ emails });

  /** An empty entry for the next value, once the last one will do. */
  private withEntry(values: string[], problemOf: (value: string) => string | undefined) {
    const last = values.at(-1);
    const problem = last && problemOf(last);
    if (problem) this.toast(problem);
    return problem || last === '' ? values : [...values, ''];
  }

  private addPhone = () => this.setPhones(this.withEntry(this.state.contact.phones, badPhone));
  private addEmail = () => this.setEmails(this.withEntry(this.state.contact.emails, badEmail));

  private scanAgain = () => {
    const request: ScanRequest = {
      scenes: 'createrContact',
      title: '新增联系人',
      sourceType: true,
      callback: (card?: ScannedCard) => {
        if (tellsNothing(card)) return;
        this.setState(({ contact: { code } }) => {
          const scanned = stateOf(card);
          return { ...scanned, contact: { ...scanned.contact, code } };
        });
      },
    };
    this.router.jumpToPage('ScanCodeOCRPage', request);
  };

  private chooseLabels = () =>
    this.router.jumpToPage('contactLabel', { callBack: (label: string) => this.change({ label }) });

  /** What the contact's record says of its picture; undefined when that could not be uploaded. */
  private async photoToSave(photo: string): Promise<string | undefined> {
    if (photo.length < SHORTEST_PHOTO) return photo;
    if (!this.state.completeType) return storedPhoto(photo);
    const filePath = Platform.OS === 'ios' ? `file://${photo}` : photo;
    const stored = await host.NetworkingManager.uploadFiles({
      bucket: 'Office',
      urlString: this.comApis.fileUploadURL,
      files: [{ filePath, scale: 0.3, quality: 0.3 }],
    }).catch(() => []);
    return stored[0];
  }

  private save = () => {
    const { contact } = this.state;
    const problem = contactProblem(contact);
    if (problem) return this.toast(problem);
    return this.busily(async () => {
      const photo = await this.photoToSave(contact.photo);
      if (photo === undefined) return this.toast('图片上传失败');
      await ask({ url: this.apis.contactAddExContact, by: 'post', body: [{ ...contact, photo }] });
      void this.draft.drop();
      eventBus.emit('refreshContact');
      this.props.detailRefreshBC?.();
      this.close();
    });
  };

  /** From a photographed card back over the pages that it was scanned with. */
  private close() {
    const isBelow = globals.myActions.state.routes.some(({ routeName }) => routeName === LIST);
    if (this.state.type && isBelow) this.router.jumpPopTo(LIST);
    else this.leave();
  }

  /** A form that a photographed card has opened lies on the page where the card was cut out. */
  private leave = () => this.router.jumpPop(this.props.user?.type ? { popNum: 2 } : undefined);

  private renderPicture() {
    const { contact, type } = this.state;
    const { photo } = contact;
    if (!photo) return null;
    return (
      <View style={styles.picture}>
        <CardPicture uri={type ? `file://${photo}` : photo} width={this.windowWidth} />
        <TouchableOpacity role="button" style={styles.again} onPress={this.scanAgain}>
          <Text style={styles.againText}>重新扫描</Text>
        </TouchableOpacity>
      </View>
    );
  }

  private renderText(key: TextKey, label: string, placeholder: string) {
    return (
      <ContactLine label={label}>
        <LineInput
          label={label}
          placeholder={placeholder}
          value={this.state.contact[key]}
          onChange={(text) => this.change({ [key]: text })}
        />
      </ContactLine>
    );
  }

  render() {
    const { name, phones, emails, label } = this.state.contact;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: this.props.title ?? '新建联系人',
          leftButton: this.renderLeftButton({ onPress: this.leave }),
          rightButton: this.renderRightButton({ title: '完成', onPress: this.save }),
        })}
        <ScrollView style={{ flex: 1 }} keyboardShouldPersistTaps="handled">
          {this.renderPicture()}
          <SectionHeader />
          <ContactLine label="姓名" isRequired>
            <LineInput
              label="姓名"
              placeholder="请输入姓名"
              value={name}
              onChange={(text) => this.change({ name: text })}
            />
          </ContactLine>
          <DividerLine />
          <ValueInputs
            label="手机"
            noun="手机号"
            keyboardType="phone-pad"
            values={phones}
            onChange={this.setPhones}
            onAdd={this.addPhone}
          />
          <DividerLine />
          <ValueInputs
            label="邮箱"
            noun="邮箱"
            keyboardType="email-address"
            values={emails}
            onChange={this.setEmails}
            onAdd={this.addEmail}
          />
          <SectionHeader />
          {work.map(([key, ...texts], at) => (
            <Fragment key={key}>
              {at > 0 && <DividerLine />}
              {this.renderText(key, ...texts)}
            </Fragment>
          ))}
          <SectionHeader />
          {this.renderText('mark', '备注', '请输入备注')}
          <DividerLine />
          <TouchableOpacity role="button" onPress={this.chooseLabels}>
            <ContactLine label="标签" hasArrow>
              <Text style={styles.text}>{label}</Text>
            </ContactLine>
          </TouchableOpacity>
          <View style={styles.end} />
        </ScrollView>
        <KeptEntries
          draft={this.draft}
          of={JSON.stringify(this.props.user)}
          entries={this.state}
          onRestore={(kept) => this.setState(kept)}
          isSending={() => this.life.isBusy}
        />
        <BackKey onPress={this.leave} />
        {this.renderWaterMark()}
        {this.renderLoading()}
      </View>
    );
  }
}

const AGAIN = 38;

const styles = StyleSheet.create({
  picture: { paddingBottom: AGAIN / 2 },
  again: {
    position: 'absolute',
    bottom: 0,
    alignSelf: 'center',
    width: 110,
    height: AGAIN,
    borderRadius: AGAIN / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#0080FF',
  },
  text: { paddingVertical: 15, fontSize: 15, lineHeight: 20, color: color.textPrimary },
  end: { height: 50 },
  againText: { fontSize: 15, color: color.textPureWhite },
});
