import { apiTableIndex } from '@app/services/api';
import { globals } from '@app/services/globals';
import { host, Platform } from '@app/services/native/host';
import { services } from '@app/services/registry';
import { HttpTransfer } from '@app/services/request';
import { uuidGenerator } from '@app/services/tools/uuidGenerator';

const MOST_PICTURES = 10;
const FILE_NAME = 'fujian.png';

interface KeptPicture {
  filePath: string;
  fileSize?: number;
}

/** An uploaded picture, as the web mail lists it. */
interface MailPictureEntry {
  isBase64: false;
  localId: number;
  type: 0;
  name: string;
  size?: number;
  thumbnail: string;
  data: '';
}

/** Server's answer to an attachment. */
interface AttachmentReply {
  IsSuccess?: boolean;
  Message?: string;
  Data?: unknown;
}

/** Estimated from the length of its Base64 text. */
async function sizeOf(filePath: string): Promise<number | undefined> {
  try {
    const [image] = await host.ReadImageManager.readImages([{ filePath, scale: 1, width: 0, height: 0 }]);
    return Math.floor((image?.imageData?.length ?? 0) * 0.75);
  } catch {
    return undefined;
  }
}

/** Pictures that the user chose for mails. The web mail names them by their local ids. */
export class MailPictures {
  private kept = new Map<number, KeptPicture>();
  private transfer = new HttpTransfer();

  private keep(picture: KeptPicture) {
    const localId = this.kept.size + 1;
    this.kept.set(localId, picture);
    return localId;
  }

  /** Lets the user choose pictures and uploads them. Fails with the reason of the upload; undefined: none chosen. */
  async pick(): Promise<MailPictureEntry[] | undefined> {
    globals.isVirtualBackground = true;
    const options = { maxCount: MOST_PICTURES, tagString: 'email', isEdite: false };
    const picked = await host.ImageManager.launchImageLibrary(options).catch(() => undefined);
    if (!picked) return undefined;

    const chosen: Array<KeptPicture & { objectKey: string }> = [];
    for (const { filePath, absoluteFilePath } of picked) {
      const path = filePath || absoluteFilePath;
      chosen.push({ filePath: path, fileSize: await sizeOf(path), objectKey: services.utils.GUID() });
    }
    const { fileUploadURL, fileDownloadURL } = apiTableIndex.CommonApi;
    const stored = await host.NetworkingManager.uploadFiles({
      bucket: 'Office',
      urlString: fileUploadURL,
      files: chosen.map(({ filePath, objectKey }) => ({ scale: 0.3, quality: 0.3, filePath, objectKey })),
    });
    return chosen.flatMap(({ objectKey, ...picture }) =>
      stored
        .filter((path) => path.includes(objectKey))
        .map((path) => ({
          isBase64: false,
          localId: this.keep(picture),
          type: 0,
          name: FILE_NAME,
          size: picture.fileSize,
          thumbnail: fileDownloadURL + path,
          data: '',
        })),
    );
  }

  has(localId: number) {
    return this.kept.has(localId);
  }

  /** Sends a picture to the address that the web mail names; undefined when it did not get through. */
  async send(localId: number, address: string): Promise<AttachmentReply | undefined> {
    const { filePath } = this.kept.get(localId)!;
    const isPath = Platform.OS === 'android' && !filePath.includes('file://');
    const fields = {
      resourID: await uuidGenerator.getRandomUUID(),
      fileClass: 'planManager',
      sourceFile: { uri: isPath ? `file://${filePath}` : filePath, type: 'jpeg/png', name: FILE_NAME },
    };
    this.transfer.setRequestHeader({ 'Content-Type': 'multipart/form-data' });
    return new Promise((resolve) => {
      void this.transfer.upload(address, fields, (error, reply) => resolve(error ? undefined : reply));
    });
  }
}
