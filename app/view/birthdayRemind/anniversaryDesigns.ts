import { Images, type Picture } from '@app/components/images';
import type { Palette } from '@app/services/theme';

/** A card from the fourth year on. Lengths of the picture and above the photo are in units of the design. */
export interface AnniversaryDesign {
  picture: Picture;
  width: number;
  height: number;
  /** The years stand above the person. */
  yearsFirst?: boolean;
  photoTop: number;
  nameTop: number;
  nameColor: keyof Palette;
  yearColor: keyof Palette;
  /** Above the years, on Android and on iOS. */
  yearTop: [android: number, ios: number];
  numberSize?: number;
}

const designs: Array<[upTo: number, AnniversaryDesign]> = [
  [
    6,
    {
      picture: Images.kvz_inductione_1,
      width: 340,
      height: 500,
      photoTop: 150,
      nameTop: 5,
      nameColor: 'textPrimary',
      yearColor: 'inductionText',
      yearTop: [0, 0],
      numberSize: 50,
    },
  ],
  [
    10,
    {
      picture: Images.kvz_inductione_2,
      width: 340,
      height: 500,
      photoTop: 80,
      nameTop: 5,
      nameColor: 'textPureWhite',
      yearColor: 'inductionText1',
      yearTop: [8, 15],
    },
  ],
  [
    15,
    {
      picture: Images.kvz_inductione_3,
      width: 300,
      height: 400,
      yearsFirst: true,
      photoTop: 35,
      nameTop: 10,
      nameColor: 'inductionText3',
      yearColor: 'inductionText2',
      yearTop: [15, 20],
    },
  ],
  [
    20,
    {
      picture: Images.kvz_inductione_4,
      width: 300,
      height: 430,
      yearsFirst: true,
      photoTop: 35,
      nameTop: 10,
      nameColor: 'inductionText3',
      yearColor: 'inductionText2',
      yearTop: [45, 65],
    },
  ],
  [
    Number.POSITIVE_INFINITY,
    {
      picture: Images.kvz_inductione_5,
      width: 340,
      height: 363,
      photoTop: 50,
      nameTop: 10,
      nameColor: 'inductionText4',
      yearColor: 'inductionText5',
      yearTop: [-5, 15],
    },
  ],
];

/** The design for so many years of service; undefined for the first three, which have a card of their own. */
export function designOf(years: string | number): AnniversaryDesign | undefined {
  const count = Number(years);
  if (count >= 0 && count <= 3) return undefined;
  const reached = designs.find(([upTo]) => count > 3 && count <= upTo);
  return (reached ?? designs.at(-1)!)[1];
}
