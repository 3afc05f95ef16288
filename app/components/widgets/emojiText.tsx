import { Image, type ImageProps } from '@app/components/kit/Image';
import { host } from '@app/services/native/host';
import type { ReactNode } from 'react';
import type { ImageSourcePropType } from 'react-native';

/** Pictures of the Twemoji project, CC BY 4.0. */
const files = import.meta.glob<string>('/node_modules/@twemoji/svg/1f6[0-4]?.svg', {
  eager: true,
  query: '?url',
  import: 'default',
});

/** `em_1` to `em_80`: the faces of Unicode's block of emoticons, in its order. */
const faces = new Map(
  Object.entries(files).map(([path, uri]) => {
    const code = Number.parseInt(path.slice(-'1f600.svg'.length), 16);
    return [`em_${code - 0x1f600 + 1}`, uri];
  }),
);

/** Height of a face in a line of text. */
const SIDE = 20;

type FaceProps = (source: ImageSourcePropType, position: number) => Partial<ImageProps> | undefined;

/**
 * Makes a parser that turns the tokens of a text, such as "[em_1]", into pictures to stand among its words. They fit a
 * line of text; `propsFor` may say otherwise.
 */
export const emojiText =
  (propsFor?: FaceProps) =>
  (text: unknown): ReactNode[] | '' => {
    if (typeof text !== 'string') {
      console.warn('Need String!');
      return '';
    }
    // Pages size a face by its own size times the pixel ratio.
    const own = SIDE / host.profile.pixelRatio;
    return text.split(/\[(em_\d*)\]/).map((piece, position) => {
      const uri = faces.get(piece);
      if (!uri) return piece;
      const source = { uri, width: own, height: own };
      return <Image key={position} source={source} style={style} {...propsFor?.(source, position)} />;
    });
  };

const style = { width: SIDE, height: SIDE, marginHorizontal: 1, verticalAlign: 'text-bottom' as 'bottom' };
