import { eventBus } from '@app/services/events';
import { PictureCard } from './PictureCard';
import { ReloadingCard } from './ReloadingCard';

interface News {
  imageUrl?: string;
  title?: string;
  id?: string;
  webId?: string;
  source?: string;
  listId?: string;
  releaseTime?: string;
}

const UNTIL_TAB_IS_SHOWN = 300;

/** The news of the day with a picture. */
export class NewsCard extends ReloadingCard<News> {
  isGuarded = false;

  load() {
    this.ask<News>(this.apis.getNewsCard, undefined, (news) => this.setState({ data: news ? [news] : [] }));
  }

  private openAll = () => {
    this.router.jumpToPage('home');
    setTimeout(() => eventBus.emit('RefreshRouterTabbar'), UNTIL_TAB_IS_SHOWN);
  };

  private openNews = (news: News) => {
    const { id, webId, source, listId, title, releaseTime } = news;
    return this.opener('newsDetail', {
      className: 'PartyNew',
      data: news,
      title: '新闻',
      webId,
      listItemId: id,
      source,
      listId,
      id,
      newtitle: title,
      newtime: releaseTime,
    });
  };

  render() {
    const [news] = this.state.data;
    return (
      <PictureCard
        title="资讯"
        onMore={this.openAll}
        item={
          news && { picture: news.imageUrl, caption: news.title, height: 230, onPress: this.openNews(news) }
        }
      />
    );
  }
}
