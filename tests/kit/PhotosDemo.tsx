/*
 * Opens the photo browser with different options over one set of pictures, and notes what comes
 * back when it closes. A press goes through open, which jumps to the browser's scene by name; the
 * browser's onBack then adds the counts of kept and deleted pictures to the text. The screen runs
 * inside Scenes, which installs the services before it shows anything, so the router is there by
 * the first press.
 */
import type { PhotoRecord } from '@app/components/photoBrowser';
import { hostAddress } from '@app/services/config';
import { services } from '@app/services/registry';
import { photoBrowserScenes } from '@app/view/photoBrowser/scenes';
import { Component } from 'react';
import { Text } from 'react-native';
import { DemoButton, DemoPage } from './parts';
import { Scenes } from './Scenes';

/**
 * Builds a picture as an SVG data address, so no file is needed. Encoding is required because a
 * raw # in the colours would begin a fragment and cut the address short. The font is a fifth of
 * the shorter side: 120 for both 800 by 600 and 600 by 6000.
 */
const drawing = (width: number, height: number, color: string, words: string) =>
  `data:image/svg+xml,${encodeURIComponent(
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}"><rect width="100%" height="100%"
    fill="${color}"/><text x="50%" y="50%" font-size="${Math.min(width, height) / 5}" text-anchor="middle"
    fill="#fff">${words}</text></svg>`,
  )}`;

const camera = '/storage/emulated/0/DCIM/Camera';
export const photos: PhotoRecord[] = [
  { photo: `file://${camera}/IMG_20190711_085201.jpg`, caption: '园区夜景' },
  { photo: drawing(800, 600, '#c2571f', '横图') },
  { photo: drawing(600, 6000, '#2b6cb0', '长图') },
  { photo: `${camera}/IMG_20240516_092841.jpg` },
  { photo: '/images/default/iconDefaultCarousel.png' },
  { photo: `${hostAddress('TROfficeApi')}/missing.png` },
  { photo: '/tests/kit/index.html' },
];

class Photos extends Component<{}, { said: string }> {
  state = { said: '' };

  /**
   * The params are spread last, so they win over the defaults. A key that is present but undefined
   * wins too, which is how 没有图片 opens the browser without allData.
   */
  private open = (params: object) =>
    services.router.jumpToPage('seePhotoBrowser', {
      modal: false,
      editable: false,
      allData: photos,
      // Appends to the text, so several visits stay readable in order: two kept and none deleted
      // adds 2留0删.
      onBack: (left: PhotoRecord[], deleted: PhotoRecord[]) =>
        this.setState(({ said }) => ({ said: `${said}${left.length}留${deleted.length}删 ` })),
      ...params,
    });

  render() {
    return (
      <DemoPage title="图片">
        <DemoButton text="看第一张" onPress={() => this.open({})} />
        <DemoButton text="看长图" onPress={() => this.open({ initialIndex: 2, controlsDisplayed: false })} />
        <DemoButton
          text="可删除"
          onPress={() => this.open({ editable: true, allData: photos.slice(0, 2) })}
        />
        <DemoButton
          text="全部图片"
          onPress={() => this.open({ enableGrid: true, displaySelectionButtons: true, initialIndex: 3 })}
        />
        <DemoButton text="没有图片" onPress={() => this.open({ allData: undefined })} />
        <Text testID="said">{this.state.said}</Text>
      </DemoPage>
    );
  }
}

export const PhotosDemo = () => <Scenes first={Photos} scenes={photoBrowserScenes} />;
