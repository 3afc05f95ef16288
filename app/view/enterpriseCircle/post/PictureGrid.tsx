import { scaled } from '@app/components/addressBook/Avatar';
import { Images } from '@app/components/images';
import { reachableAddress } from '@app/services/request/reachableAddress';
import type { KeyboardEvent, MouseEvent, SyntheticEvent } from 'react';
import { type ImageSourcePropType, View } from 'react-native';
import { pictureOf } from './media';
import './pictureGrid.css';

interface PictureGridProps {
  keys: readonly string[];
  /** All of them, and which was pressed. */
  onPress: (keys: readonly string[], at: number) => void;
}

const placeholder = `url("${(Images.iconDefaultCircle_zhanwei as Extract<ImageSourcePropType, { uri?: string }>).uri}")`;
/** Its room is there before it has arrived, and one that cannot be had leaves it to the placeholder. */
const cellStyle = { backgroundImage: placeholder };

/** On its way for a post that was passed, it would hold up those in sight. */
const giveUp = (picture: HTMLImageElement) => () => {
  if (!picture.complete) picture.removeAttribute('src');
};

/** The placeholder says enough, without the browser's broken sign over it. */
const hide = ({ currentTarget }: SyntheticEvent<HTMLImageElement>) => {
  currentTarget.style.visibility = 'hidden';
};

const pressByKey = (event: KeyboardEvent<HTMLElement>) => {
  if (event.key !== 'Enter' && event.key !== ' ') return;
  event.preventDefault();
  event.stopPropagation();
  if (!event.repeat) (event.target as HTMLElement).click();
};

const isOwnPress = () => true;

/**
 * The pictures of a post, by their number in a row, a square or a grid. Plain elements: a throw of the finger passes
 * dozens of them, and as buttons of the kit they cost more than all else of the feed.
 */
export function PictureGrid({ keys, onPress }: PictureGridProps) {
  const press = (event: MouseEvent<HTMLElement>) => {
    event.stopPropagation();
    const cells = [...event.currentTarget.children];
    const at = cells.findIndex((cell) => cell.contains(event.target as Node));
    if (at >= 0) onPress(keys, at);
  };
  const layout = keys.length === 1 ? 'one' : keys.length === 2 || keys.length === 4 ? 'few' : 'many';
  return (
    // The post around them does not look pressed.
    <View onStartShouldSetResponder={isOwnPress}>
      <div className={`circlePictures ${layout}`} onClick={press} onKeyDown={pressByKey}>
        {keys.map((key, at) => (
          <div key={`${key}${at}`} role="button" tabIndex={0} aria-label={`图片 ${at + 1}`} style={cellStyle}>
            <img
              ref={giveUp}
              src={reachableAddress(scaled(pictureOf(key)))}
              alt=""
              draggable={false}
              onError={hide}
            />
          </div>
        ))}
      </div>
    </View>
  );
}
