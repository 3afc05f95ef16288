import type { ComponentType, Ref } from 'react';

export interface PickedItem {
  filePath: string;
  type?: string;
  /** Of a picture, in pixels. */
  width?: number;
  height?: number;
  /** Of a video. */
  thumbnail?: string;
  /** Of a video, in kilobytes. */
  fileSize?: number;
  [field: string]: any;
}

export interface AlbumOptions {
  /** 9 when absent. */
  maxCount?: number;
  isShowCamera?: boolean;
  columnNumber?: number;
  /** 0 pictures, 1 a video. */
  IsChoose?: 0 | 1;
  /** Longest video in seconds. */
  maxSecond?: number;
  /** A single picture is cut to size first. */
  isEdite?: boolean;
  /** Names of albums and of the field that asks. */
  [name: string]: any;
}

/** Raise `globals.isVirtualBackground` before a call. Each rejects when the user goes back. */
export interface ImageManagerFace {
  launchImageLibrary(options: AlbumOptions & { IsChoose: 1 }): Promise<PickedItem[] | PickedItem>;
  launchImageLibrary(options: AlbumOptions): Promise<PickedItem[]>;
  launchCamera(options: AlbumOptions): Promise<PickedItem>;
  showImagePicker(options: AlbumOptions): Promise<{ data: PickedItem[] }>;
  getVideoThumbnailImage(options: { videoPath: string }): Promise<{ thumbnail: string }>;
}

export interface ReadImageRequest {
  filePath: string;
  scale?: number;
  width?: number;
  height?: number;
  objectKey?: string;
}

export interface ReadImageManagerFace {
  readImages(requests: ReadImageRequest[]): Promise<Array<{ filePath: string; imageData: string }>>;
  readImage(request: ReadImageRequest): Promise<{ imageData: string }>;
  compression(request: { filePath: string; threshold: number }): Promise<{ filePath: string }>;
  compressionVideo(request: { filePath: string }): Promise<PickedItem>;
  contrast(request: { filePath: string }): Promise<{ filePath: string }>;
  sharpen(request: { filePath: string }): Promise<{ filePath: string }>;
}

export interface ImageKitFace {
  detectorQrCode(request: { filePath: string }): Promise<{ data: string }>;
}

export interface UploadItem {
  filePath: string;
  /** Of the picture's size, 1 for the full one. */
  scale?: number;
  quality?: number;
  /** Is found again in the name that the file is stored under. */
  objectKey?: string;
}

/** Uploads files to the group's file store; answers the name that each is stored under, in the same order. */
export interface NetworkingManagerFace {
  uploadFiles(request: { bucket: string; urlString: string; files: UploadItem[] }): Promise<string[]>;
}

export interface CameraRollFace {
  save(address: string): Promise<string>;
  /** Deletes the copies of photos that nothing on the phone names any more; gives their number. */
  dropLeftPhotos(): Promise<number>;
}

export interface ScanCodeViewHandle {
  restart(): void;
  flashOpen(): void;
  flashClose(): void;
}
export interface ScanCodeViewProps {
  onCodeRead?: (event: { nativeEvent: { data: string } }) => void;
  scanSize?: { width: number; height: number };
  style?: any;
  ref?: Ref<ScanCodeViewHandle>;
}

/** In points of the view. */
export interface PictureArea {
  x: number;
  y: number;
  width: number;
  height: number;
}
export interface CameraViewHandle {
  /** Photographs what the view shows, or an area of it with some room around. */
  takePicture(options?: { cropRect?: PictureArea }): Promise<{ path: string }>;
}
/** What the camera sees, without a frame or buttons. */
export interface CameraViewProps {
  /** Called again and again while a code is before the camera. */
  onBarCodeRead?: (event: { data: string }) => void;
  style?: any;
  ref?: Ref<CameraViewHandle>;
}

export interface AutoRotateImageViewProps {
  source?: any;
  defaultSource?: any;
  enableAutoRotate?: boolean;
  style?: any;
  resizeMode?: 'cover' | 'contain' | 'stretch' | 'center';
  onLoad?: (event?: any) => void;
  onError?: (event?: any) => void;
}

export interface VideoProps {
  source: { uri: string };
  style?: any;
  paused?: boolean;
  repeat?: boolean;
  controls?: boolean;
  muted?: boolean;
  poster?: string;
  resizeMode?: 'cover' | 'contain' | 'stretch';
  onLoad?: (event: { duration: number }) => void;
  onEnd?: () => void;
  onError?: (error: unknown) => void;
  onProgress?: (event: { currentTime: number }) => void;
}

export interface FaceViewHandle {
  start(): void;
  /** Looks for a face anew. */
  reload(): void;
  destroy(): void;
}

export interface FaceViewProps {
  /** The face as a PNG in Base64. */
  onRecongnizeFinish?: (event: { nativeEvent?: { isSuccess: boolean; imgData: string } }) => void;
  style?: any;
  ref?: Ref<FaceViewHandle>;
}

export interface MediaViews {
  /** Looks for a face. */
  BaiduAIView: ComponentType<FaceViewProps>;
  ScanCodeView: ComponentType<ScanCodeViewProps>;
  CameraView: ComponentType<CameraViewProps>;
  AutoRotateImageView: ComponentType<AutoRotateImageViewProps>;
  VideoView: ComponentType<VideoProps>;
}
