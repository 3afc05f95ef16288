/*
 * Answers the calls of an article collection: menus, dated groups, search, one article in detail,
 * comments and praise, plus the pictures, PDFs and pages that those answers link to. The handlers
 * keep no data themselves; they read and change the academy that the store holds for the world, so
 * a view, a praise or a remark shows up in later answers. API answers carry addresses built by
 * pagesOf, and the browser comes back through them to the routes registered with open. Handlers
 * that deal with comments and praise take the author's id from the call's user and need one to be
 * there.
 */
import dayjs from 'dayjs';
import { findEmployee } from '../company/employees';
import { type Call, type Feature, ok, Reply, refuse } from '../types';
import { articleOf } from '../webApps/articles';
import { escaped } from '../webApps/pages';
import { pdfOf } from '../webApps/pdf';
import { coverOf } from './covers';
import { academyOf, addRemark, type Lesson, lessonsOf, menus, type Remark } from './store';

/**
 * What follows this address in the links, Cover, Article or Paper, has to match the routes
 * registered with open below, or the links lead nowhere.
 */
const pagesOf = ({ origin, root }: Call) =>
  `${origin}${root}/to/BrantelGroupWebApp/OmbrixWebApp/MarketingShare`;

const summaryOf = (call: Call, { code, title, cover, summary }: Lesson) => ({
  ...{ code, title, summary },
  cover: `${pagesOf(call)}/Cover/${cover}.svg`,
});

/**
 * Pages count from 1 and hold five rows unless pageSize says otherwise: pageIndex 3 with size 5
 * takes rows 10 to 14. A pageIndex below 1 counts as 1. dataCount is taken before the cut, so the
 * caller can work out the number of pages.
 */
function pageOf<T>({ query }: Call, rows: T[]) {
  const size = Number(query.pageSize) || 5;
  const from = (Math.max(1, Number(query.pageIndex)) - 1) * size;
  return { pageData: rows.slice(from, from + size), dataCount: rows.length };
}

/** With the menu's code only the articles that it holds. */
function groups(call: Call) {
  // The filter works on copies of the groups, so the stored ones stay whole. Groups left empty are
  // dropped before paging and therefore neither fill a page nor count in dataCount.
  const { menuCode } = call.query;
  const found = academyOf(call.world)
    .groups.map((group) => ({
      ...group,
      lessons: group.lessons.filter((lesson) => !menuCode || lesson.menuCode === menuCode),
    }))
    .filter(({ lessons }) => lessons.length);
  const page = pageOf(call, found);
  return ok({
    ...page,
    pageData: page.pageData.map(({ code, time, lessons }) => ({
      code,
      createTime: dayjs(time).format('YYYY年M月D日 HH:mm'),
      createTimeShort: dayjs(time).format('M月D日'),
      articles: lessons.map((lesson) => summaryOf(call, lesson)),
    })),
  });
}

const contentOf = (call: Call, { lines }: Lesson) =>
  articleOf(lines, (name) => ({ address: `${pagesOf(call)}/Cover/${name}.svg`, width: 900, height: 500 }));

/**
 * Remarks store employee ids, and the names are looked up for each answer. Without a receiver, or
 * with an id that finds nobody, the name is an empty string.
 */
function remarkOf({ world }: Call, { code, from, to, content, time }: Remark) {
  const nameOf = (id?: string) => (id && findEmployee(world, id)?.displayName) || '';
  return {
    ...{ code, content, createTime: time },
    userNameFrom: nameOf(from),
    userCodeFrom: from,
    userNameTo: nameOf(to),
  };
}

function detail(call: Call) {
  const { world, user, query } = call;
  const lesson = lessonsOf(world).find(({ code }) => code === query.articleCode);
  if (!lesson) return refuse('文章不存在或已下架');
  // Counted before the fields are read, so the answer includes this very view: 41 becomes 42 both
  // in the store and in the answer.
  lesson.views += 1;
  const { code, title, author, time, views, praisedBy, paper } = lesson;
  const remarks = academyOf(world).remarks.filter(({ lessonCode }) => lessonCode === code);
  // An article with a paper fills fileUrl and leaves content and link empty; a written one does
  // the reverse. Comments nest one level deep: the outer list takes remarks whose commentCode is
  // empty or absent, and replies hang below the comment whose code they carry.
  return ok({
    ...{ code, title, author, views, creatTime: time },
    content: paper ? '' : contentOf(call, lesson),
    link: paper ? '' : `${pagesOf(call)}/Article?code=${code}`,
    isPraise: praisedBy.has(user!.id),
    praiseCount: praisedBy.size,
    isFile: !!paper,
    fileUrl: paper ? `${pagesOf(call)}/Paper?code=${code}` : '',
    fileExtension: paper ? '.pdf' : '',
    comment: remarks
      .filter(({ commentCode }) => !commentCode)
      .map((remark) => ({
        ...remarkOf(call, remark),
        subComment: remarks
          .filter(({ commentCode }) => commentCode === remark.code)
          .map((reply) => remarkOf(call, reply)),
      })),
  });
}

function save(call: Call) {
  const { world, user, body } = call;
  const { ArticleCode, Content = '', CommentCode, UserCodeTo } = body ?? {};
  // The checks come before addRemark, so a refused call stores nothing. A missing body ends here
  // too, since no article has an undefined code.
  if (!lessonsOf(world).some(({ code }) => code === ArticleCode)) return refuse('文章不存在或已下架');
  if (!Content || Content.length > 100) return refuse('评论内容为 1 至 100 个字');
  if (CommentCode && !academyOf(world).remarks.some(({ code }) => code === CommentCode))
    return refuse('该评论已被删除');
  // An empty CommentCode or UserCodeTo is stored as absent, which makes the remark a comment of
  // its own or one without a receiver.
  const { code } = addRemark(world, {
    lessonCode: ArticleCode,
    commentCode: CommentCode || undefined,
    from: user!.id,
    to: UserCodeTo || undefined,
    content: Content,
  });
  return ok({ code, userName: user!.displayName, userCode: user!.id });
}

/** A comment goes with its replies. */
function remove({ world, user, query }: Call) {
  // Replies go even when others wrote them; the check on the author concerns the chosen remark
  // alone. The list is replaced and not changed in place, so remarks must be read from the academy
  // afresh.
  const academy = academyOf(world);
  const remark = academy.remarks.find(({ code }) => code === query.code);
  if (!remark) return refuse('该评论已被删除');
  if (remark.from !== user!.id) return refuse('只能删除自己的评论');
  academy.remarks = academy.remarks.filter(
    ({ code, commentCode }) => code !== remark.code && commentCode !== remark.code,
  );
  return ok();
}

const marketingAlliance: Feature = ({ on, open }) => {
  on('TROfficeApi', 'GET Share_Menu/GetList', () =>
    ok(
      Object.entries(menus).map(([name, below]) => ({
        name,
        subMenu: Object.entries(below).map(([code, subName]) => ({ code, name: subName })),
      })),
    ),
  );
  on('TROfficeApi', 'GET Share_Group/GetListForApp', groups);
  on('TROfficeApi', 'GET Share_Article/Search', (call) => {
    // An empty keyword finds all articles, because every text includes the empty string. The lines
    // searched contain picture captions as well.
    const word = call.query.keyword.trim().replace("''", '');
    const found = lessonsOf(call.world).filter(({ title, summary, lines }) =>
      [title, summary, ...lines].some((text) => text.includes(word)),
    );
    const page = pageOf(call, found);
    return ok({ ...page, pageData: page.pageData.map((lesson) => summaryOf(call, lesson)) });
  });
  on('TROfficeApi', 'GET Share_Article/GetDetail', detail);
  on('TROfficeApi', 'POST Share_Comment/Save', save);
  on('TROfficeApi', 'GET Share_Comment/Delete', remove);
  on('TROfficeApi', 'POST Share_Record/Save', ({ world, user, body }) => {
    const lesson = lessonsOf(world).find(({ code }) => code === body?.TargetCode);
    if (!lesson) return refuse('文章不存在或已下架');
    // The call is a switch: delete returns false when the user had not praised, and then the id is
    // added. Sending it twice restores the first state.
    if (!lesson.praisedBy.delete(user!.id)) lesson.praisedBy.add(user!.id);
    return ok();
  });
  open('BrantelGroupWebApp', 'GET MarketingShare/Cover/*', ({ path }) => {
    // Takes the word right before .svg, so a path ending in Cover/visit.svg asks for "visit".
    // Letters, digits and underscores count as a word; of "a-b.svg" just "b" is used.
    const drawing = coverOf(/(\w+)\.svg$/.exec(path)?.[1] ?? '');
    return drawing
      ? new Reply(200, drawing, { 'content-type': 'image/svg+xml', 'cache-control': 'max-age=86400' })
      : new Reply(404);
  });
  const lessonFor = ({ world, query }: Call) => lessonsOf(world).find(({ code }) => code === query.code);
  open('BrantelGroupWebApp', 'GET MarketingShare/Paper', (call) => {
    const lesson = lessonFor(call);
    // A written article has no paper and gets 404 here, as an unknown code does.
    return lesson?.paper
      ? pdfOf([lesson.paper, lesson.summary, '', '一、宣传物料', '二、样板房', '三、合同附件'])
      : new Reply(404);
  });
  open('BrantelGroupWebApp', 'GET MarketingShare/Article', (call) => {
    const lesson = lessonFor(call);
    if (!lesson) return new Reply(404);
    // The title is plain text and goes through escaped, while the content is inserted as the
    // markup that articleOf returns. Opening this page leaves views alone; detail does the
    // counting.
    const page = `<!doctype html><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>${escaped(lesson.title)}</title><style>body{max-width:640px;margin:24px auto;padding:0 16px;font:17px/1.8 sans-serif}img{max-width:100%;height:auto}</style><h1>${escaped(lesson.title)}</h1>${contentOf(call, lesson)}`;
    return new Reply(200, page, { 'content-type': 'text/html; charset=utf-8' });
  });
};
export default marketingAlliance;
