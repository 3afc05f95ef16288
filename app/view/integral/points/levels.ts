import { levelWith, pointLevels } from '@app/components/workbench/pointLevels';

export interface LevelInfo {
  /** Picture of the badge, which also tells one level from another; empty without a total. */
  image: string;
  total: number;
  /** The points between which the level lies; the highest has no end. */
  jifen_start: number;
  jifen_end: number | '';
  /** Where the mark stands on the track. */
  left: number;
}

/** Half of the mark, which must not leave the track. */
const STEP_BACK = 8;
/** The highest level has no end: the mark moves on slowly, as from the level before. */
const endless = { from: 4500, span: 100_000 };

/** The level that a total has reached, and how far along on a track of the given length. */
export function dealWithDatAndIntegral(total: number, length: number): LevelInfo {
  const level = levelWith(total);
  if (!level) return { image: '', total, jifen_start: 0, jifen_end: 1000, left: 0 };
  const { image, first, last } = level;
  const from = Math.max(0, first - 1);
  const way = last === Number.POSITIVE_INFINITY ? endless : { from, span: last - from };
  const left = Math.min(length, ((total - way.from) * length) / way.span);
  return {
    image,
    total,
    jifen_start: first,
    jifen_end: last === Number.POSITIVE_INFINITY ? '' : last,
    left: left > length - STEP_BACK ? left - STEP_BACK : left,
  };
}

export const levelNameOf = (image: string | undefined) =>
  (pointLevels.find((level) => level.image === image) ?? pointLevels[4]).name;
