import type { DownloadRequest, FileSystem } from '../native/types';
import type { FileHelper } from '../tools/types';

export interface DownloadResult {
  jobId: number;
  statusCode: number;
  bytesWritten: number;
}

export interface DownloadProgress {
  jobId: number;
  bytesWritten: number;
  contentLength: number;
}

type DownloadOptions = Partial<DownloadRequest>;

/** The file operations under their own name: `utils` carries another `downloadFile`. */
export interface FileHelperWithDownload extends FileHelper {
  /** The phone's file system, for its directories. */
  readonly files: FileSystem;
  /** Completes whatever the server answered: 200 means that the file is there. */
  downloadFile(
    url: string,
    toFile?: string | null,
    params?: Record<string, any> | null,
    background?: boolean,
    options?: DownloadOptions | null,
    callback?: (error: any, result?: DownloadResult | null) => void,
  ): Promise<DownloadResult>;
}

type Download = (
  url: string,
  folder: string,
  fileName: string,
  options?: DownloadOptions,
  onBegin?: () => void,
  onProgress?: (progress: DownloadProgress) => void,
) => Promise<string>;

export interface DownloadTools {
  checkLocalFileExist(path: string): Promise<boolean>;
  checkDirPathExist(path: string, create?: boolean): Promise<void>;
  /** Percent-encodes the address as a whole; the file's path is the answer. */
  downloadFile: Download;
  /** Takes the address as it is. */
  downloadFileUnhandleUrl: Download;
  /** Ends the download whose progress carries this id; it then fails. */
  stopDownload(jobId: number): void;
}
