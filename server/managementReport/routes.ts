import { findEmployee } from '../company/employees';
import { type Call, type Feature, ok, Reply, refuse } from '../types';
import { addRemark, changePraise, praisesOf, type Report, reportsOf, trendOf } from './reports';

const PAGE = 10;
const key = { webId: 'group', listId: 'managementReport' };

const pagesOf = ({ origin, root }: Call) => `${origin}${root}/to/BrantelGroupWebApp/OmbrixWebApp`;

function rowOf(call: Call, { id, title, date, dateFull, viewCount, summary, source }: Report) {
  const url = `${pagesOf(call)}/ManagementReport/Report.aspx?list=${key.listId}&id=${id}`;
  const praiseCount = praisesOf(call.world, id).size;
  return { ...key, id, title, date, dateFull, viewCount, praiseCount, summary, source, url };
}

function detail(call: Call) {
  const { world, user, query } = call;
  const report = reportsOf(world).reports.find(({ id }) => id === query.articleId);
  if (!report) return refuse('报告不存在');
  report.viewCount += 1;
  const photos = `${call.origin}${call.root}/to/TROfficeApi/OmbrixWebApi/tavrinapi/UserHeadPhoto/GetImage`;
  return ok({
    content: report.content.replace('{chart}', `${pagesOf(call)}/ManagementReport/Chart?report=${report.id}`),
    author: report.author,
    source: report.source,
    commentList: reportsOf(world)
      .comments.filter(({ reportId }) => reportId === report.id)
      .map(({ id, userId, time, content }) => ({
        id,
        userAvatar: `${photos}?userCode=${userId}`,
        userName: findEmployee(world, userId)?.displayName,
        time,
        content,
        isPraise: praisesOf(world, id).has(user!.id),
        praiseCount: praisesOf(world, id).size,
      })),
  });
}

/** Reports of the management. What is sent stands in the query, also of a POST. */
const managementReport: Feature = ({ on, open }) => {
  on('TROfficeApi', 'GET ManagementReport/GetList', (call) => {
    const { date } = call.query;
    const older = reportsOf(call.world).reports.filter(({ dateFull }) => !date || dateFull < date);
    return ok(older.slice(0, PAGE).map((report) => rowOf(call, report)));
  });
  on('TROfficeApi', 'GET ManagementReport/GetContent', detail);
  on('TROfficeApi', 'POST ManagementReport/PraiseOfArticle', ({ world, user, query }) => {
    if (!reportsOf(world).reports.some(({ id }) => id === query.ArticleId)) return refuse('报告不存在');
    changePraise(world, query.ArticleId, user!.id);
    return ok();
  });
  on('TROfficeApi', 'POST ManagementReport/PraiseOfComment', ({ world, user, query }) => {
    if (!reportsOf(world).comments.some(({ id }) => id === query.CommentId)) return refuse('评论不存在');
    changePraise(world, query.CommentId, user!.id);
    return ok();
  });
  on('TROfficeApi', 'POST ManagementReport/PublishComment', ({ world, user, query }) => {
    const { ArticleId, Content } = query;
    if (!Content || !reportsOf(world).reports.some(({ id }) => id === ArticleId)) return refuse('报告不存在');
    addRemark(world, ArticleId, user!.id, Content);
    return ok();
  });
  open('BrantelGroupWebApp', 'GET ManagementReport/Chart', ({ world, query }) => {
    const report = reportsOf(world).reports.find(({ id }) => id === query.report);
    return report
      ? new Reply(200, trendOf(report.values), { 'content-type': 'image/svg+xml' })
      : new Reply(404);
  });
};
export default managementReport;
