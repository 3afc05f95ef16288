export interface PhotoRecord {
  /** An address, or a picture source. */
  photo?: string | { uri?: string };
  caption?: string;
  selected?: boolean;
  /** The owner's own fields. */
  [field: string]: any;
}

export const addressOf = ({ photo }: PhotoRecord): string =>
  (typeof photo === 'object' ? photo?.uri : photo) ?? '';

/** What the scene `seePhotoBrowser` gets when its pictures are there to be looked at only. */
export const toLookAt = (photos: readonly PhotoRecord['photo'][], initialIndex = 0) => ({
  modal: false,
  editable: false,
  allData: photos.map((photo) => ({ photo })),
  initialIndex,
});

export interface PhotoList {
  allData: PhotoRecord[];
  deletedData: PhotoRecord[];
  index: number;
}

/** The picture before the deleted one takes its place on the screen. */
export const withoutPhoto = ({ allData, deletedData, index }: PhotoList): PhotoList => ({
  allData: allData.filter((_, at) => at !== index),
  deletedData: [...deletedData, allData[index]],
  index: Math.max(0, index - 1),
});
