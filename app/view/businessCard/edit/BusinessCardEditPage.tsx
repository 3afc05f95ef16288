import { tracked } from '@app/components/base';
import { FormPage, rowsOf } from '@app/components/form';
import { Image } from '@app/components/kit/Image';
import { TravelApplicationApi } from '@app/services/api/TravelApplicationApi';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { services } from '@app/services/registry';
import { ask } from '@app/services/request/ask';
import { updateUserInfo } from '@app/services/session/userInfo';
import { trackEventNames } from '@app/services/strings';
import { businessCard as texts } from '@app/services/strings/businessCard';
import { color } from '@app/services/theme';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { type BusinessCardRecord, cardStyles, fetchCard, newCard, styleOf } from '../card/record';
import { CardTitleSections } from './CardTitleSections';
import { EntriesRow } from './EntriesRow';
import { look } from './look';
import { SegmentedRadioGroup } from './SegmentedRadioGroup';
import {
  type CardForm,
  cardOf,
  formOf,
  groupProjects,
  type ProjectDetails,
  type ProjectPost,
  professionalIn,
  proposedTitles,
  type TitleChoices,
  titlesAfter,
} from './titles';

interface Known {
  organisations: readonly string[];
  choices: TitleChoices;
}

interface Organisation {
  text?: string;
  /** 0 is the main post. */
  optionVal?: number | string;
}

const mailPattern = /^[a-z0-9]([a-z0-9._-]*[a-z0-9])?@([a-z0-9][a-z0-9-]*[a-z0-9]\.){1,63}[a-z0-9]+$/;

const { text, long, choice, own } = rowsOf<CardForm>();
const entry = rowsOf<Record<string, string>>();

const addressRow = (at: string) =>
  entry.long(at, texts.address, {
    placeholder: texts.placeholderAddress,
    maxLength: 30,
    isOneParagraph: true,
  });
const phoneRow = (at: string) =>
  entry.text(at, texts.phone, {
    placeholder: texts.placeholderPhone,
    maxLength: 20,
    keyboardType: 'numeric',
  });

/** The user's own card, to make or to change. */
class BusinessCardEdit extends FormPage<'businessCard', { data?: BusinessCardRecord }, CardForm, Known> {
  state = this.begin(formOf(this.props.data ?? newCard()));
  /** Titles follow from what has changed. */
  private before = this.values;
  protected title = texts.myCard;
  protected look = look;
  protected kept = { as: 'businessCardForm', of: this.props.data?.code };
  protected leaving = { asks: '是否放弃已编辑的信息?' };
  protected sending = { text: texts.save, isInBar: true };
  protected failText = texts.saveFail;

  protected rows = ({ organisations = [], choices }: Partial<Known>) => [
    text('name', texts.name, {
      placeholder: texts.placeholderName,
      maxLength: 10,
      required: texts.checkName,
      check: (name: string) => (name.length < 2 ? texts.checkName : undefined),
    }),
    text('company', texts.company, {
      placeholder: texts.placeholderCompany,
      maxLength: 15,
      required: texts.checkCompany,
    }),
    choice('owinBussiness', '所属业务组织', {
      // The card may name one that the user has left.
      options: ({ owinBussiness = '' }) => [...new Set([...organisations, owinBussiness])].filter(Boolean),
      missing: () => void this.busily(() => this.askForChoices(true)),
    }),
    own('profession_Name', '', {
      group: texts.position,
      draw: (_value, _set, card) => <CardTitleSections card={card} choices={choices} onChange={this.enter} />,
    }),
    long('email', texts.email, {
      group: true,
      placeholder: texts.placeholderEmail,
      maxLength: 50,
      keyboardType: 'email-address',
      isOneParagraph: true,
      required: texts.checkEmail,
      check: (address: string) => (mailPattern.test(address) ? undefined : texts.checkEmail),
    }),
    own('address', texts.address, {
      group: true,
      draw: (entries, set) => (
        <EntriesRow label={texts.address} entries={entries} onChange={set} row={addressRow} />
      ),
    }),
    text('mobile', texts.mobile, {
      group: true,
      placeholder: texts.placeholderMobile,
      maxLength: 11,
      keyboardType: 'numeric',
    }),
    own('phone', texts.phone, {
      group: true,
      draw: (entries, set) => (
        <EntriesRow label={texts.phone} entries={entries} onChange={set} row={phoneRow} />
      ),
    }),
  ];

  componentDidMount() {
    if (globals.userInfo) void this.askForChoices();
    else services.router.jumpToLogin();
  }

  /** What the form offers. It does without what does not come, until somebody taps for it. */
  private async askForChoices(isTapped = false) {
    const { id, logonName } = globals.userInfo!;
    const known = <T,>(url: string, body: object, isBare?: boolean): Promise<T | undefined> =>
      ask<T>({ url, body, isBare }).catch(() => undefined);
    const listed = <T,>(answer: T[] | undefined) => (Array.isArray(answer) ? answer : []);
    const { apis } = this;

    // The card may have been changed on another phone since the page below was opened.
    const stored = fetchCard().catch(() => undefined);
    const units = ask<Organisation[]>({ url: TravelApplicationApi.urlForPosition, body: { userCode: id } });
    const organisations = listed(await (isTapped ? units : units.catch(() => undefined)));
    const newest = await stored;
    if (this.life.isOver) return;
    if (newest) this.fill(formOf(newest));
    const main = organisations.find(({ optionVal }) => String(optionVal) === '0')?.text;
    this.know({ organisations: organisations.flatMap(({ text: name }) => name || []) }, () => {
      this.before = this.values;
      if (main && !this.values.owinBussiness) this.enter({ owinBussiness: main });
    });

    const [professional, appointments, posts, projectGroups] = await Promise.all([
      known<Record<string, string>>(apis.professionalTitle, { ID: id }),
      known<{ postion?: string }[]>(apis.appointTitles, { employeeCode: id }, true),
      known<ProjectPost[]>(apis.projectTitles, { employeeCode: id, roleCodes: "A,A'" }, true),
      known<string[]>(apis.projectGroupTitles, { LogOnName: logonName }),
    ]);
    const choices = {
      professionalTitles: professionalIn(professional),
      appointTitles: listed(appointments).flatMap(({ postion }) => postion || []),
      projectGroupTitles: listed(projectGroups),
      projects: [],
    };
    this.offer(choices);
    const projects = await groupProjects(listed(posts), (ProjectCode) =>
      known<ProjectDetails>(apis.projectInfo, { ProjectCode }),
    );
    if (projects.length) this.offer({ ...choices, projects });
  }

  private offer(choices: TitleChoices) {
    if (this.life.isOver) return;
    this.know({ choices }, () => this.enter(proposedTitles(this.values, choices)));
  }

  protected entered(changed: Partial<CardForm>) {
    const { before } = this;
    this.before = this.values;
    if (!('owinBussiness' in changed || 'logoKey' in changed)) return;
    return titlesAfter(before, this.values, this.state.known.choices ?? {});
  }

  protected async send(form: CardForm) {
    const { data } = this.props;
    const card = cardOf(form);
    // One that was sent before, without an answer, or from another phone, is not made twice.
    const code = card.code || (await fetchCard().catch(() => undefined))?.code || '';
    const sent = { ...card, code, logoKey: styleOf(card).logoKey };
    await ask({ url: this.apis.saveCard, by: 'post', body: sent });
    // The side menu goes by it.
    updateUserInfo({ businessCardCount: Math.max(1, globals.userInfo?.businessCardCount ?? 0) });
    services.utils.onFetchUserInfo();
    eventBus.emit('updateBusinessCardData', sent);
    if (data) return texts.saveOk;
    return () => {
      this.toast(texts.saveOk);
      this.router.replace('businessCardDetail', { title: texts.myCard, data: sent });
    };
  }

  protected around(rows: ReactNode) {
    const style = styleOf(this.values);
    const width = (this.windowWidth - 34) / cardStyles.length - 1;
    return (
      <>
        <View {...{ dataSet: { look: 'day' } }} style={styles.logo}>
          <Image source={style.logo.source} style={styles.picture} />
        </View>
        <SegmentedRadioGroup
          isRadius
          options={cardStyles.map(({ label }) => label)}
          selected={style.label}
          containerStyle={styles.styles}
          optionStyle={{ width }}
          scrollViewProps={{ scrollEnabled: false, style: styles.frame }}
          onChange={(at) => this.enter({ logoKey: cardStyles[at].logoKey })}
        />
        {rows}
        <View style={styles.room} />
      </>
    );
  }
}

export const BusinessCardEditPage = tracked(trackEventNames.Track_BusinessCardMsg, BusinessCardEdit);

const styles = StyleSheet.create({
  logo: { height: 100, alignItems: 'center', justifyContent: 'center', backgroundColor: color.container },
  picture: { width: 150, height: 44, resizeMode: 'contain' },
  styles: { height: 38 },
  frame: { marginHorizontal: 16, marginVertical: 12 },
  room: { height: 100 },
});
