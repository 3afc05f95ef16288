export interface DownloadRequest {
  url: string;
  path: string;
  headers?: Record<string, string>;
  /** Ends the transfer, which then rejects. */
  signal?: AbortSignal;
  onBegin?: (info: { statusCode: number; contentLength: number }) => void;
  onProgress?: (info: { bytesWritten: number; contentLength: number }) => void;
}

/** Files of the app. Paths are absolute and plain; addresses of them begin with "file://". */
export interface FileSystem {
  readonly documentDirectory: string;
  readonly externalDirectory: string;
  readonly cacheDirectory: string;
  exists(path: string): Promise<boolean>;
  isDirectory(path: string): Promise<boolean>;
  mkdir(path: string, options?: Record<string, any>): Promise<void>;
  readDir(path: string): Promise<Array<{ name: string; path: string; size: number; isDirectory: boolean }>>;
  readFile(path: string, encoding?: 'utf8' | 'base64'): Promise<string>;
  writeFile(path: string, content: string | Blob | Uint8Array, encoding?: 'utf8' | 'base64'): Promise<void>;
  unlink(path: string): Promise<void>;
  /** Takes the place of a file that lies at `to`. */
  moveFile(from: string, to: string): Promise<void>;
  stat(path: string): Promise<{ size: number; modified: number }>;
  download(request: DownloadRequest): Promise<{ statusCode: number; bytesWritten: number }>;
  /** The content behind a path, a "file://" address, a data address or a web address. */
  readBlob(address: string): Promise<Blob>;
  /** An address that the page can show; a web address comes back as it is. */
  toDisplayAddress(address: string): Promise<string>;
}

export interface OpenDocEntry {
  url: string;
  fileName?: string;
  fileType?: string;
  titleFontSize?: string;
  titleColor?: string;
  cache?: boolean;
}

export interface DocViewerFace {
  openDoc(entries: OpenDocEntry[], callback: (error: unknown, result?: unknown) => void): void;
}
