import { FormPage } from '@app/components/form';
import { eventBus } from '@app/services/events';
import { ask } from '@app/services/request/ask';
import { Delivery, type MayBeIt } from '@app/services/request/delivery';
import type { MediaListEntry } from '../list/MediaContactRow';
import { boldTitle, star } from '../look';
import type { MediaBasicData, MediaContactDetail } from '../records';
import { type ContactForm, formOf, requestOf } from './contact';
import { contactRows } from './contactRows';

interface AddResourcesParams {
  /** The contact to change, or with `type` what was read from a card. */
  data?: Partial<MediaContactDetail> & { type?: boolean };
}

/** A contact to enter, also from a card, or to change. */
export class AddResources extends FormPage<
  'mediaRelations',
  AddResourcesParams,
  ContactForm,
  { choices: MediaBasicData }
> {
  state = this.begin(formOf(this.props.data));
  private isScanned = !!this.props.data?.type;
  private isNew = !this.props.data || this.isScanned;
  protected kept = {
    as: 'mediaContact',
    // A card is known by whose it is.
    of: this.isScanned ? `card ${this.props.data?.name}` : this.props.data?.code,
  };
  protected title = this.isNew ? '新建' : '编辑';
  protected titleStyle = boldTitle;
  protected look = { color: star };
  protected sending = { text: '保存', isInBar: true };

  protected rows = ({ choices = {} }) => contactRows(choices, () => this.askForChoices(true));

  componentDidMount() {
    this.askForChoices();
  }

  /** Nobody hears of a failure before the choices are needed. */
  private askForChoices(isNeeded = false) {
    this.fetch<{ message?: string; data?: { data?: MediaBasicData } }>({
      url: this.apis.getMediaBasicData,
      isWhole: true,
      loading: isNeeded,
      take: ({ message, data } = {}) => {
        if (data?.data) this.know({ choices: data.data });
        else if (message || isNeeded) this.toast(message || '暂无可选内容');
      },
      failed: (text, { isTold }) => {
        if (isNeeded || isTold) this.toast(text);
      },
    });
  }

  private codeOfSent = async (sent: { Name: string; MediaName: string }, mayBeIt: MayBeIt) => {
    const { Name, MediaName } = sent;
    const found = await ask<MediaListEntry[]>({
      url: this.apis.getMediaRelationList,
      changes: false,
      by: 'post',
      body: { PageIndex: 0, PageSize: 10, SerchKey: Name },
    });
    for (const { basicDate } of found ?? []) {
      const { code, name, mediaName } = basicDate;
      if (name !== Name || mediaName !== MediaName) continue;
      const question = { url: this.apis.getMediaRelationDetail, body: { code } };
      const contact = await ask<MediaContactDetail>(question);
      const isIt = contact && JSON.stringify(requestOf(formOf(contact))) === JSON.stringify(sent);
      if (isIt && mayBeIt(contact)) return code;
    }
  };

  protected delivery = new Delivery(this.isNew ? this.codeOfSent : undefined);

  protected async send(contact: ContactForm) {
    const { getMediaBasicAdd, getMediaBasicUpdate } = this.apis;
    await this.delivery.send((made) => {
      const code = this.isNew ? made : this.props.data?.code;
      const url = code ? `${getMediaBasicUpdate}?code=${encodeURIComponent(code)}` : getMediaBasicAdd;
      return { url, by: 'post', body: requestOf(contact), mayLackState: true };
    });
    eventBus.emit('refreshingMediaList');
    // Over the pages that have read the card.
    if (this.isScanned) return () => this.router.jumpPopTo('mediaRelations');
  }
}
