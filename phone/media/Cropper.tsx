import CropTool from 'cropperjs';
import 'cropperjs/dist/cropper.css';
import { useEffect, useRef } from 'react';
import { fileSystem } from '../files/fileSystem';
import { PageHeader } from '../PageHeader';
import { openScreen } from '../screen';
import { randomUUID } from '../uuid';
import './album.css';
import { cachePath } from './fileNames';

interface Props {
  address: string;
  onCrop: (picture: Blob) => void;
  onBack: () => void;
}

function Cropper({ address, onCrop, onBack }: Props) {
  const picture = useRef<HTMLImageElement>(null);
  const tool = useRef<CropTool>(null);
  useEffect(() => {
    const options: CropTool.Options = { viewMode: 1, autoCropArea: 1, dragMode: 'move', background: false };
    const cropper = new CropTool(picture.current!, options);
    tool.current = cropper;
    return () => void cropper.destroy();
  }, []);
  const finish = () => {
    const canvas = tool.current?.getCroppedCanvas({ maxWidth: 2000, maxHeight: 2000 });
    canvas?.toBlob((content) => content && onCrop(content), 'image/jpeg', 0.9);
  };
  return (
    <div className="cropper">
      <PageHeader title="编辑照片" onBack={onBack}>
        <button type="button" onClick={finish}>
          完成
        </button>
      </PageHeader>
      <div className="cropper-area">
        <img ref={picture} src={address} alt="" />
      </div>
    </div>
  );
}

/** The user cuts the picture; the path of the new one. */
export async function cropPicture(path: string): Promise<string> {
  const address = await fileSystem.toDisplayAddress(path);
  const cropped = await openScreen<Blob>('dark-page', (screen) => (
    <Cropper address={address} onCrop={screen.finish} onBack={screen.cancel} />
  ));
  const to = cachePath(`${randomUUID()}.jpg`);
  await fileSystem.writeFile(to, cropped);
  return to;
}
