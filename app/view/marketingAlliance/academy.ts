import { globals } from '@app/services/globals';

/** An article as lists show it. */
export interface AcademyArticleSummary {
  code: string;
  title?: string;
  cover?: string;
  summary?: string;
}

/** What was published together. */
export interface AcademyArticleGroup {
  code: string;
  createTime?: string;
  createTimeShort?: string;
  articles?: AcademyArticleSummary[];
}

export interface AcademyMenu {
  name: string;
  subMenu?: { code: string; name: string }[];
}

export interface AcademyPage<Row> {
  pageData?: Row[];
  /** Of all pages. */
  dataCount?: number;
}

/** A comment on an article, or a reply to one, which has somebody that it is meant for. */
export interface AcademyComment {
  code: string;
  content?: string;
  userNameFrom?: string;
  userCodeFrom?: string;
  userNameTo?: string;
  createTime?: string;
  subComment?: AcademyComment[];
}

/** The user has written it. */
export const isOwn = ({ userCodeFrom }: AcademyComment) => `${userCodeFrom}` === `${globals.userInfo?.id}`;

/** With their replies, each under the name that others know comments by. */
export const allOf = (comments: readonly AcademyComment[] = []) =>
  comments
    .flatMap((comment) => [comment, ...(comment.subComment ?? [])])
    .map((comment) => ({ ...comment, id: comment.code }));

export interface AcademyArticle {
  code: string;
  title?: string;
  /** The server spells it so. */
  creatTime?: string;
  author?: string;
  /** HTML. */
  content?: string;
  /** Where it was first published. */
  link?: string;
  views?: number;
  isPraise?: boolean;
  praiseCount?: number;
  comment?: AcademyComment[];
  /** It is a document in place of a text. */
  isFile?: boolean;
  fileUrl?: string;
  fileExtension?: string;
}

/** Whether `pageIndex` is the last page. */
export const isLastPage = ({ dataCount = 0 }: AcademyPage<unknown>, pageIndex: number, pageSize: number) =>
  dataCount <= pageSize * pageIndex;
