import { dial, writeMail } from '@app/components/addressBook/reach';
import { BaseComponent } from '@app/components/base';
import { createRef } from 'react';
import type { ListedContact } from '../contacts';
import { PhoneMailChoicePopup, type ReachKind } from '../PhoneMailChoicePopup';

interface State {
  type: ReachKind;
  data: readonly string[];
}

const reach = ({ type, data }: { type: ReachKind; data: string }) =>
  type === 'tel' ? dial(data) : writeMail(data);

/** Calls and mails the contacts of a list; who has several numbers or addresses is asked for one. */
export class ContactReach extends BaseComponent<{}, State> {
  state: State = { type: 'tel', data: [] };
  private choice = createRef<PhoneMailChoicePopup>();

  call = ({ phones }: ListedContact) => this.choose('tel', phones, '该联系人没有添加手机号');
  mail = ({ emails }: ListedContact) => this.choose('email', emails, '该联系人没有添加邮箱');

  private choose(type: ReachKind, data: readonly string[] | null | undefined, nothing: string) {
    if (!data?.length) return this.toast(nothing);
    if (data.length === 1) return reach({ type, data: data[0] });
    this.setState({ type, data }, () => this.choice.current?.show());
  }

  render() {
    return <PhoneMailChoicePopup ref={this.choice} {...this.state} callBack={reach} />;
  }
}
