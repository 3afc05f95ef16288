/** What a shared news item shows, and the scene that it opens. */
export interface SharedNews {
  texts: string[];
  scene: string;
  params: Record<string, unknown>;
}

const newsFields = 'className title webId listId listItemId newtitle newtime data guid source'.split(' ');

/** Reads the card that a post carries, see `newsShareCard`. Nothing when it is none. */
export function sharedNews(modelJson?: string | null): SharedNews | undefined {
  if (!modelJson) return undefined;
  try {
    const [action, ...parts] = JSON.parse(modelJson);
    const target = JSON.parse(action.extra);
    const isDispatch = target.action === 'ImportDispatchDetails';
    const fields = isDispatch ? ['title', 'detailData'] : newsFields;
    return {
      texts: parts.slice(0, 3).map(({ text }: { text?: string }) => text ?? ''),
      scene: isDispatch ? 'importDispatchDetails' : 'newsDetail',
      params: Object.fromEntries(fields.map((field) => [field, target[field]])),
    };
  } catch {
    return undefined;
  }
}
