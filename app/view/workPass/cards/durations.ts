export interface DurationPart {
  num: number;
  unit: '小时' | '分钟';
}

/** What is shown of a text like "1:05:20". A minute that has begun counts. */
export function durationParts(text = ''): DurationPart[] {
  const [h = 0, m = 0, s = 0] = text.split(':').map(Number);
  if (!h && !m) return [{ num: s ? 1 : 0, unit: '分钟' }];
  if (m === 59) return [{ num: h + 1, unit: '小时' }];
  return [
    ...(h ? [{ num: h, unit: '小时' } as const] : []),
    ...(m ? [{ num: m + 1, unit: '分钟' } as const] : []),
  ];
}
