import type { RefreshFlatListProps } from '@app/components/lists';
import { ChannelRow } from '@app/components/widgets/ChannelRow';
import { MainApi } from '@app/services/api/MainApi';
import { appConstants } from '@app/services/config';
import { dateText, MINUTES } from '@app/services/tools/days';
import { ChannelNewsList } from './ChannelNewsList';
import { type ChannelItem, markOf } from './channels';
import { NewsBanner } from './NewsBanner';

interface Recommended {
  imageNews?: ChannelItem[];
  recommendNews?: ChannelItem[];
}

const isRecommended = (answer?: Recommended | ChannelItem[]): answer is Recommended | undefined =>
  !Array.isArray(answer);

/** News: those that the editors recommend under a banner of pictures, then all, newest first. */
export class NewsBannerList extends ChannelNewsList {
  private banner: ChannelItem[] = [];
  /** Time of the oldest of all news that have come: those that were recommended may be older. */
  private oldest?: string;

  protected rowsOfChannel() {
    const ofParty = this.isOfParty && { isParty: true };
    return this.pagedRows<ChannelItem, Recommended | ChannelItem[]>({
      url: ({ pageIndex }) => (pageIndex === 1 ? MainApi.getImageRecommendNews : MainApi.urlForGetNewsList),
      body: ({ pageIndex }) => ({ ...(pageIndex > 2 && { date: this.oldest }), ...ofParty }),
      rowsOf: (answer) => (isRecommended(answer) ? answer?.recommendNews : answer),
      isLast: (answer, page) => !isRecommended(answer) && !page.length,
      arrived: (answer, _, isFirst) => {
        if (!isRecommended(answer)) this.oldest = answer.at(-1)?.created;
        else if (isFirst) this.banner = answer?.imageNews ?? [];
        this.forceUpdate();
      },
      keyOf: markOf,
      failsWith: this.RefreshState.Error,
    });
  }

  private get isOfParty() {
    return this.props.className === 'partyNews';
  }

  protected get isKnown() {
    return true;
  }

  protected openItem(item: ChannelItem) {
    const { newsDetail, partyNew } = appConstants.Information;
    const { webId, listId, id, title, created, guid, source } = item;
    this.router.jumpToPage('newsDetail', {
      className: this.isOfParty ? 'partyNew' : 'new',
      title: this.isOfParty ? partyNew : newsDetail,
      webId,
      listId,
      listItemId: id,
      newtitle: title,
      newtime: created,
      data: item,
      guid,
      source,
    });
  }

  private pressSlide = (item: ChannelItem) => {
    this.props.hasTouch?.(false);
    this.openItem(item);
  };

  protected renderItem = ({ item }: { item: ChannelItem }) => (
    <ChannelRow
      item={item}
      title={item.title}
      source={item.source}
      time={dateText(item.created, MINUTES)}
      picture={item.imageUrl}
      isRead={this.isRead(item)}
      onPress={this.press}
    />
  );

  protected more(): RefreshFlatListProps<ChannelItem> {
    const { banner } = this;
    return {
      usualRowHeight: 120,
      ListHeaderComponent: banner.length ? <NewsBanner items={banner} onPress={this.pressSlide} /> : null,
    };
  }
}
