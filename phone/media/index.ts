import { globals } from '@app/services/globals';
import type {
  AlbumOptions,
  CameraRollFace,
  ImageKitFace,
  ImageManagerFace,
  NetworkingManagerFace,
  ReadImageManagerFace,
} from '@app/services/native/types';
import { AppState } from '../appState';
import { latePart } from '../latePart';
import { singly } from '../singly';
import { Switch } from '../switch';

/** Contents of new files, or names of files in the phone's camera folder. */
export type Picks = Array<Blob | string>;
export const albumSwitch = new Switch<Picks>();
export const cameraSwitch = new Switch<Picks>();
/** Answers the references in place of the file store. */
export const uploadSwitch = new Switch<string[]>();

/**
 * Screens raise `isVirtualBackground` before they open a picker, so that the trip is not taken for leaving the
 * app. The app lowers it when it comes back to the front; here it is lowered also when there was no such trip.
 */
async function coverApp<T>(pick: () => Promise<T>): Promise<T> {
  const lower = () => {
    globals.isVirtualBackground = false;
  };
  try {
    return await pick();
  } finally {
    if (AppState.currentState === 'active') lower();
    else {
      const back = AppState.addEventListener('change', (state) => {
        if (state !== 'active') return;
        back.remove();
        lower();
      });
    }
  }
}

const picking = latePart(() => import('./picking'));

export const ImageManager: ImageManagerFace = {
  launchImageLibrary: singly((options: AlbumOptions) =>
    coverApp(async () => (await picking()).pickFromAlbum(options)),
  ) as ImageManagerFace['launchImageLibrary'],
  launchCamera: singly((options) => coverApp(async () => (await picking()).takePicture(options))),
  showImagePicker: async (options) => ({
    data: await ImageManager.launchImageLibrary({ ...options, IsChoose: 0 }),
  }),
  getVideoThumbnailImage: async ({ videoPath }) => ({
    thumbnail: await (await import('./video')).makeThumbnail(videoPath),
  }),
};

const pictures = () => import('./pictures');

export const ReadImageManager: ReadImageManagerFace = {
  readImages: async (requests) => (await pictures()).readImages(requests),
  readImage: async (request) => (await pictures()).readImage(request),
  compression: async (request) => (await pictures()).compress(request.filePath, request.threshold),
  contrast: async (request) => (await pictures()).raiseContrast(request.filePath),
  sharpen: async (request) => (await pictures()).sharpen(request.filePath),
  // A browser has no quick way to encode a video again: it stays as it was taken.
  compressionVideo: async (request) => (await import('./video')).describeVideo(request.filePath),
};

export const ImageKit: ImageKitFace = {
  detectorQrCode: async ({ filePath }) => ({ data: await (await import('./codes')).readCodeOf(filePath) }),
};

export const NetworkingManager: NetworkingManagerFace = {
  uploadFiles: (request) => uploadSwitch.ask(async () => (await import('./uploads')).uploadFiles(request)),
};

export const CameraRoll: CameraRollFace = {
  save: async (address) => (await import('./cameraRoll')).saveToAlbum(address),
  dropLeftPhotos: async () => (await import('./leftPhotos')).dropLeftPhotos(),
};
