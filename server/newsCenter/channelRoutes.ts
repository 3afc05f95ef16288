/*
 * Answers the news lists, the banner, the search and the list of companies from the stored
 * articles and dispatches. newsOf is the common start for articles: it parts party news from the
 * rest and lets `wanted` apply the query. Lists are cut to length after that, so the limits count
 * matching rows, and rowOf or dispatchRow then shapes what is sent.
 */
import { type Call, type Feature, ok } from '../types';
import { type DispatchType, dispatchesOf } from './dispatches';
import { dispatchRow, wanted } from './dispatchRoutes';
import { rowOf } from './rows';
import { newsStoreOf } from './store';

const PAGE = 10;
const BANNER = 4;
const RECOMMENDED = 5;

/**
 * Only the text "true" in the query asks for party news. The search passes isParty itself, because
 * it shows both kinds side by side.
 */
const newsOf = ({ world, query }: Call, isParty = query.isParty === 'true') =>
  wanted(
    newsStoreOf(world).articles.filter((article) => article.isParty === isParty),
    query,
  );

/** The newest in the banner, and what many have read. */
function recommended(call: Call) {
  const news = newsOf(call);
  // Copied first, as sort works in place and the banner still needs the order of `news`. The first
  // sort picks the five most read, the second puts those five newest first. An article can be in
  // both lists.
  const popular = [...news]
    .sort((one, other) => other.formerReads - one.formerReads)
    .slice(0, RECOMMENDED)
    .sort((one, other) => other.created.localeCompare(one.created));
  return ok({
    imageNews: news.slice(0, BANNER).map((article) => rowOf(call, article)),
    recommendNews: popular.map((article) => rowOf(call, article)),
  });
}

function newsList(call: Call) {
  const { keyword, company } = call.query;
  const news = newsOf(call);
  // A keyword or company brings all matches; without either, the list ends after ten.
  return ok((keyword || company ? news : news.slice(0, PAGE)).map((article) => rowOf(call, article)));
}

/**
 * The order here is the order of the groups in the search answer, between the two kinds of news.
 */
const categories: Array<[name: string, type: DispatchType]> = [
  ['重要发文', 'Important'],
  ['单位通知', 'Unit'],
  ['部门通知', 'Department'],
  ['会议纪要', 'Meeting'],
  ['党建发文', 'PartyNotice'],
  ['每日精选', 'Daily'],
];

/** The first rows of each category. */
function search(call: Call) {
  // Applies to each group on its own. Missing, zero or unreadable gives 10.
  const count = Number(call.query.count) || PAGE;
  // Filtered by the query once for all categories; each then picks its type before cutting, or a
  // frequent type would crowd out the others.
  const found = wanted(dispatchesOf(call.world), call.query);
  const articles = (isParty: boolean) =>
    newsOf(call, isParty)
      .slice(0, count)
      .map((article) => rowOf(call, article));
  return ok([
    { name: '新闻中心', data: articles(false) },
    ...categories.map(([name, wantedType]) => ({
      name,
      data: found
        .filter(({ type }) => type === wantedType)
        .slice(0, count)
        .map(dispatchRow),
    })),
    { name: '党建新闻', data: articles(true) },
  ]);
}

/** Lists of the information tab, and the search over all of it. */
export const channelRoutes: Feature = ({ on }) => {
  on('TROfficeApi', 'GET News/GetImageRecommendNews', recommended);
  on('TROfficeApi', 'GET News/GetNewsList', newsList);
  on('TROfficeApi', 'GET News/Search', search);
  on('TROfficeApi', 'GET News/GetCompanyList', ({ world }) => {
    // The Set below keeps first appearances, so companies of articles come before those found only
    // in dispatches.
    const items = [...newsStoreOf(world).articles, ...dispatchesOf(world)];
    return ok([...new Set(items.map(({ company }) => company))]);
  });
};
