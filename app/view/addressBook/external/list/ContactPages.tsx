import { BasePage } from '@app/components/base';
import { RefreshState } from '@app/components/lists';
import { eventBus } from '@app/services/events';
import { createRef } from 'react';
import type { ListedContact } from '../contacts';
import { ContactReach } from './ContactReach';
import { ExternalRow } from './ExternalRow';

/** A page that shows contacts in the order of the server, 15 at a time. */
export abstract class ContactPages<P = {}, S = {}> extends BasePage<'tabAddressBook', P, S> {
  private reach = createRef<ContactReach>();

  protected found = this.pagedRows<ListedContact>({
    url: () => this.apis.contactGetListData,
    by: 'post',
    pageSize: 15,
    firstPage: 0,
    body: ({ pageIndex, pageSize }) => ({ index: pageIndex, psize: pageSize }),
    wanted: () => this.wanted(),
    keyOf: ({ code }) => code ?? undefined,
    failsWith: RefreshState.Error,
  });

  /** What narrows the contacts. */
  protected abstract wanted(): Record<string, string>;

  private open = (contact: ListedContact) =>
    this.router.jumpToPage('kvzcontactDetails', {
      contact,
      // The list below shows the contact, too.
      RefreshBC: () => eventBus.emit('refreshContact'),
    });

  private renderContact = ({ item }: { item: ListedContact }) => (
    <ExternalRow contact={item} reach={this.reach} onOpen={this.open} />
  );

  protected renderFound(errorMessage: string) {
    return (
      <>
        {this.renderFlatList<ListedContact>({
          ...this.found.list,
          renderItem: this.renderContact,
          usualRowHeight: 60,
          errorMessage,
          keyboardShouldPersistTaps: 'handled',
        })}
        <ContactReach ref={this.reach} />
      </>
    );
  }
}
