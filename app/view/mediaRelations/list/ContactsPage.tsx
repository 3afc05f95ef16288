import { BasePage } from '@app/components/base';
import { type HolidayMaintainItem, turning, withTurned } from '../festivals';
import { mediaPages } from '../records';
import { MediaContactRow, type MediaListEntry } from './MediaContactRow';

/** A page with a list of contacts, whose festivals are turned in the list. */
export abstract class ContactsPage<S = {}> extends BasePage<'mediaRelations', {}, S> {
  /** What the list is narrowed down to. */
  protected abstract wanted: () => Record<string, unknown>;

  protected contacts = this.pagedRows<MediaListEntry>({
    ...mediaPages,
    url: () => this.apis.getMediaRelationList,
    by: 'post',
    body: ({ pageIndex, pageSize }) => ({ PageIndex: pageIndex, PageSize: pageSize }),
    wanted: () => this.wanted(),
    rowsOf: (rows) => (Array.isArray(rows) ? rows.filter(({ basicDate }) => basicDate) : rows),
    keyOf: ({ basicDate }) => basicDate.code,
  });

  componentDidMount() {
    this.hear('refreshingMediaList', this.contacts.reload);
  }

  private open = (code: string) => this.router.jumpToPage('resourcesDetails', { code });

  private turn = (item: HolidayMaintainItem) =>
    void this.submit(
      turning(item, {
        done: () =>
          this.contacts.change((rows) =>
            rows.map((row) => {
              const year = row.yearHolidayMaintainInfo;
              if (!year || row.basicDate.code !== item.code) return row;
              return { ...row, yearHolidayMaintainInfo: withTurned(year, item) };
            }),
          ),
      }),
    );

  private renderContact = ({ item }: { item: MediaListEntry }) => (
    <MediaContactRow item={item} onOpen={this.open} onTurn={this.turn} />
  );

  protected renderContacts = () =>
    this.renderFlatList<MediaListEntry>({
      ...this.contacts.list,
      renderItem: this.renderContact,
      usualRowHeight: 154,
      errorMessage: '暂无媒体资源',
    });
}
