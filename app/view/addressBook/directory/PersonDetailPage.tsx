import { Avatar } from '@app/components/addressBook/Avatar';
import { dial, writeMail } from '@app/components/addressBook/reach';
import { BasePage } from '@app/components/base';
import { DividerLine } from '@app/components/formRow';
import { Image } from '@app/components/kit/Image';
import { Switch } from '@app/components/kit/Switch';
import { toLookAt } from '@app/components/photoBrowser/photos';
import { SectionHeader } from '@app/components/widgets/SectionHeader';
import { eventBus } from '@app/services/events';
import { host, Platform } from '@app/services/native/host';
import type { PersonalLabel } from '@app/services/personSelection';
import { ask, Refusal } from '@app/services/request/ask';
import { color } from '@app/services/theme';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { ContactLine } from '../external/ContactLine';
import { type PersonRecord, phoneContactOf } from './personRecord';

interface PersonDetailParams {
  /** Id or user code. */
  canshu: string;
  /** Address of the photo. */
  headUrl?: string;
  /** The labels are only shown. */
  isEdit?: boolean;
}

interface State {
  labels: readonly PersonalLabel[];
}

/** A colleague: how to reach them, and what they are to the user. */
export class PersonDetailPage extends BasePage<'tabAddressBook', PersonDetailParams, State> {
  state: State = { labels: [] };
  private person = this.loaded<Partial<PersonRecord>>({
    url: () => this.apis.contactsInfo,
    body: () => ({ userId: this.props.canshu }),
    isBare: true,
    arrived: ({ isContact }) => {
      this.isMarked = !!isContact;
    },
    failText: '请求用户信息失败',
  });
  /** Changes of the switch go out one after the other. */
  private marking = Promise.resolve();
  private marks = 0;
  /** The last one that the server took. */
  private isMarked = false;

  componentDidMount() {
    this.person.load();
    this.loadLabels();
  }

  private loadLabels = () =>
    this.fetch<{ isChoice?: PersonalLabel[] }>({
      url: this.apis.getPersonLabel + encodeURIComponent(this.props.canshu),
      take: (found) => this.setState({ labels: found?.isChoice ?? [] }),
      failed: () => this.toast('标签请求失败，请稍后重试'),
    });

  private openPhoto = () =>
    this.router.jumpToPage('seePhotoBrowser', {
      ...toLookAt([this.props.headUrl]),
      controlsDisplayed: false,
    });

  private openLabels = () =>
    this.router.jumpToPage('labelDetail', { userCode: this.props.canshu, callBack: this.loadLabels });

  private show = (isContact: boolean) => this.person.fill({ ...this.person.data, isContact });

  /** The switch follows the finger, and goes back when the server did not. */
  private mark = (isContact: boolean) => {
    if (!this.person.data) return;
    this.show(isContact);
    this.marks += 1;
    const own = this.marks;
    const url = isContact ? this.apis.addContect : this.apis.delContect;
    this.marking = this.marking
      .then(() => ask({ url, by: 'post', mayLackState: true, body: { ContactID: this.props.canshu } }))
      .then(() => {
        this.isMarked = isContact;
        eventBus.emit('refreshOftenData', '');
      })
      .catch((problem) => {
        if (!(problem instanceof Refusal) || this.life.isOver) return;
        if (own === this.marks) this.show(this.isMarked);
        this.toast(problem.message);
      });
  };

  private save = () => {
    const person = this.person.data;
    if (person) host.Contacts.openContactForm(phoneContactOf(person, Platform.OS === 'ios'));
  };

  private renderValue(value: string | undefined, color: string, lines?: number) {
    return (
      <Text numberOfLines={lines} style={[styles.text, { color }]}>
        {value}
      </Text>
    );
  }

  private renderText(label: string, value: string | undefined, lines?: number) {
    const text = this.person.data && (value || '暂无');
    return <ContactLine label={label}>{this.renderValue(text, color.textPrimary, lines)}</ContactLine>;
  }

  private renderLink(label: string, value: string | undefined, open: (value: string) => void) {
    if (!value) return this.renderText(label, value, 1);
    return (
      <TouchableOpacity role="link" onPress={() => open(value)}>
        <ContactLine label={label}>{this.renderValue(value, color.addressBookText, 1)}</ContactLine>
      </TouchableOpacity>
    );
  }

  private renderLabels() {
    const { isEdit } = this.props;
    const names = this.state.labels.map(({ name }) => name).join(',');
    const line = (
      <ContactLine label="标签" hasArrow={!isEdit}>
        {this.renderValue(names, color.textPrimary, 1)}
      </ContactLine>
    );
    if (isEdit) return line;
    return (
      <TouchableOpacity role="button" onPress={this.openLabels}>
        {line}
      </TouchableOpacity>
    );
  }

  private renderHead() {
    const { headUrl, canshu } = this.props;
    return (
      <View style={styles.head}>
        {headUrl ? (
          <TouchableOpacity role="button" aria-label="头像" onPress={this.openPhoto}>
            <Avatar id={canshu} url={headUrl} size={60} />
          </TouchableOpacity>
        ) : (
          <Image source={this.Images.ic_def_portrait.source} style={styles.photo} />
        )}
        <Text numberOfLines={2} style={styles.name}>
          {this.person.data?.name}
        </Text>
      </View>
    );
  }

  private renderPerson = (person: Partial<PersonRecord> = {}) => {
    return (
      <ScrollView style={{ flex: 1 }}>
        {this.renderHead()}
        <SectionHeader />
        {this.renderText('登录名', person.logonName, 1)}
        <DividerLine />
        {this.renderText('全路径', person.fullPath)}
        <SectionHeader />
        {this.renderLink('手机号', person.mobile, dial)}
        <DividerLine />
        {this.renderLink('电话', person.mobiileE2, dial)}
        <DividerLine />
        {this.renderLink('邮箱', person.extendEmail, writeMail)}
        <SectionHeader />
        <View style={styles.frequent}>
          <Text style={styles.frequentText}>常用联系人</Text>
          <Switch label="常用联系人" value={!!person.isContact} onValueChange={this.mark} />
        </View>
        <DividerLine />
        {this.renderLabels()}
        <TouchableOpacity role="button" style={styles.save} onPress={this.save}>
          <Text style={styles.saveText}>保存至手机通讯录</Text>
        </TouchableOpacity>
      </ScrollView>
    );
  };

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '个人信息' })}
        {this.person.render(this.renderPerson) ?? this.renderPerson()}
        {this.renderWaterMark()}
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  head: {
    paddingVertical: 16,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    backgroundColor: color.container,
  },
  photo: { width: 60, height: 60, borderRadius: 6 },
  name: { flex: 1, fontSize: 18, lineHeight: 25, color: color.textPrimary },
  text: { paddingVertical: 15, fontSize: 15, lineHeight: 20 },
  frequent: {
    minHeight: 50,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    backgroundColor: color.container,
  },
  save: {
    height: 50,
    marginVertical: 10,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.container,
  },
  frequentText: { fontSize: 15, color: color.textPrimary },
  saveText: { fontSize: 16, color: color.primary },
});
