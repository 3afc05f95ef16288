import { CommonApi } from '../api/CommonApi';
import { EnterpriseCircleApi } from '../api/EnterpriseCircleApi';
import { host, Platform } from '../native/host';
import { Refusal } from '../request/ask';
import type { PatientRequest } from '../request/patientRequest';
import { appendQuery } from '../request/query';
import { generalTools } from '../tools/generalTools';
import { rest } from '../tools/rest';
import { type Chunk, cutIntoChunks } from './chunks';
import { transfer } from './transfer';

interface NetDiskConfig {
  /** "Bearer " and the token of the net disk's own sign-in. */
  netDiskLoginToken: string;
  /** Where the file goes; "ent" is the space of the company. */
  ups: { path_type: 'ent'; file_path: string };
  /** Set it to stop: no further chunk is sent. */
  cancelUpload: boolean;
}

export interface VideoEntry {
  filePath: string;
  /** "file://" address of the video. */
  url: string;
  imgPath: string;
  /** "file://" address of its cover. */
  img: string;
}

interface DiskReply<T> {
  success: boolean;
  message?: string;
  data: T;
}

interface Commit {
  needed_block?: string[];
  metadata: { neid: string; nsid: string };
}

export const uploadTexts = {
  incomplete: '需要继续上传',
  cancelled: '已取消上传',
  noCover: '封面上传失败',
  refused: '网盘上传失败',
};

/** Before a call is repeated whose connection has broken, in milliseconds. */
export const retryWaits = [1000, 3000, 9000];

/**
 * One upload to the group's net disk. The file goes there in chunks, and only those that the disk does not have yet
 * are sent. These calls know neither the session nor its renewal. Every failure rejects.
 */
class ChunkedDiskUpload {
  readonly netDiskConfig: NetDiskConfig;
  private chunks: Chunk[] = [];
  private bytes = 0;

  constructor(config: Omit<NetDiskConfig, 'cancelUpload'>) {
    this.netDiskConfig = { ...config, cancelUpload: false };
  }

  /** Uploads a video with its cover. Answers the reference of the file and the name that the cover is stored under. */
  async handle_uploadVideo(video: VideoEntry): Promise<[reference: string, cover: string]> {
    await this.cut(video.filePath);
    const reference = await this.handleChunk();
    this.stopWhenCancelled();
    const cover = await this.uploadCoverImg(video.img, '.png');
    if (!cover) throw new Refusal(uploadTexts.noCover);
    await this.preview(reference);
    return [reference, cover];
  }

  /** Reads the file and digests its chunks. */
  async cut(address: string) {
    const file = await host.files.readBlob(address);
    this.bytes = file.size;
    this.chunks = await cutIntoChunks(file, address.split('/').at(-1) ?? 'file');
  }

  /** Brings the chunks to the disk and joins them there. `onProgress` hears per cents, from 10 on. */
  async handleChunk(onProgress?: (percent: number) => void): Promise<string> {
    const { needed_block, upload_id } = await this.upload_chunk_hashes();
    const needed = needed_block ?? [];
    for (const [place, hash] of needed.entries()) {
      const chunk = this.chunks.find((each) => each.hash === hash);
      // The commit tells what is still missing.
      if (!chunk) continue;
      if (place === 0) onProgress?.(10);
      if (!this.netDiskConfig.cancelUpload) await this.upload_chunk(chunk, upload_id);
      onProgress?.(Math.round(((place + 1) / needed.length) * 90) + 10);
    }
    const { needed_block: missing, metadata } = await this.commit_chunk_upload();
    if (missing?.length) throw new Refusal(uploadTexts.incomplete);
    return `?neid=${metadata.neid}&nsid=${metadata.nsid}`;
  }

  upload_chunk_hashes() {
    const body = JSON.stringify(this.target);
    return this.send<{ needed_block?: string[]; upload_id: string }>(CommonApi.onlineDiskNeedChunks, body);
  }

  upload_chunk({ hash, file, name }: Chunk, upload_id: string) {
    const { path, path_type } = this.target;
    const form = new FormData();
    if (Platform.OS === 'android') form.append(name, file, `${name}.tmp`);
    else form.append('', file, name);
    const query = { path, path_type, chunk_hash: hash, upload_id };
    return this.send(appendQuery(CommonApi.onlineDiskUpload, query), form);
  }

  commit_chunk_upload() {
    const body = JSON.stringify({ ...this.target, bytes: this.bytes });
    return this.send<Commit>(CommonApi.commitChunkUpload, body);
  }

  /** Answers the name that the picture is stored under, or nothing when the file service did not take it. */
  async uploadCoverImg(address: string, ending: string): Promise<string | undefined> {
    const picture = (await host.files.readBlob(address)).slice(
      undefined,
      undefined,
      'application/octet-stream',
    );
    const form = new FormData();
    form.append('filePath', picture, generalTools.GUID() + ending);
    const reply = await this.ask(
      EnterpriseCircleApi.newfileUploadFile,
      { method: 'POST', body: form },
      retryWaits,
    );
    return reply?.IsComplated ? reply.FileName : undefined;
  }

  /** Lets the disk prepare the file for its viewers. Nothing depends on the answer. */
  async preview(reference: string) {
    const headers = { 'Content-Type': 'application/json' };
    await this.ask(CommonApi.onlineDiskPreviewNew + reference, { headers }).catch(() => {});
  }

  private get target() {
    const { file_path: path, path_type } = this.netDiskConfig.ups;
    return { path, path_type, chunk_hashes: this.chunks.map(({ hash }) => hash) };
  }

  private stopWhenCancelled() {
    if (this.netDiskConfig.cancelUpload) throw new Refusal(uploadTexts.cancelled);
  }

  private async send<T>(url: string, body: string | FormData): Promise<T> {
    // The browser itself writes the type of a form, with its boundary.
    const headers: Record<string, string> =
      typeof body === 'string' ? { 'Content-Type': 'application/json; charset=utf-8' } : {};
    const reply: DiskReply<T> | null = await this.ask(url, { method: 'POST', headers, body }, retryWaits);
    if (!reply?.success) throw new Refusal(reply?.message || uploadTexts.refused, reply);
    return reply.data;
  }

  /** On a weak network some call of a large upload always breaks off: that must not be the end of the others. */
  private async ask(url: string, request: PatientRequest, waits: readonly number[] = []): Promise<any> {
    const { netDiskLoginToken: Authorization } = this.netDiskConfig;
    try {
      return await transfer(url, { ...request, headers: { ...request.headers, Authorization } });
    } catch (problem) {
      const [wait, ...others] = waits;
      if (wait === undefined) throw problem;
      await rest(wait);
      if (this.netDiskConfig.cancelUpload) throw problem;
      return this.ask(url, request, others);
    }
  }
}

export type DiskUpload = ChunkedDiskUpload;
export const chunkedDiskUpload = (config: Omit<NetDiskConfig, 'cancelUpload'>) =>
  new ChunkedDiskUpload(config);
