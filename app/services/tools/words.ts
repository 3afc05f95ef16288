/** A text around the fields of a record: words`${creatorName}指派`. One that is missing leaves its place empty. */
export const words = (parts: TemplateStringsArray, ...fields: unknown[]) =>
  String.raw({ raw: parts }, ...fields.map((field) => field ?? ''));
