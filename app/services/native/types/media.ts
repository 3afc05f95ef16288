import type { ComponentType, Ref } from 'react';

export interface PickedItem {
  filePath: string;
  type?: string;
  /** Of a video. */
  thumbnail?: string;
  /** Of a video, in kilobytes. */
  fileSize?: number;
  [field: string]: any;
}

export interface ImageManagerFace {
  launchImageLibrary(options: Record<string, any>): Promise<PickedItem[] | PickedItem>;
  launchCamera(options: Record<string, any>): Promise<PickedItem>;
  showImagePicker(options: Record<string, any>): Promise<{ data: PickedItem[] }>;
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

export interface MediaViews {
  ScanCodeView: ComponentType<ScanCodeViewProps>;
  AutoRotateImageView: ComponentType<AutoRotateImageViewProps>;
  VideoView: ComponentType<VideoProps>;
}
