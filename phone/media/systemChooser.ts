import { Cancelled } from '../switch';
import { askUser } from '../systemDialog';

interface Choice {
  accept: string;
  multiple?: boolean;
  /** Take a new picture or video. */
  camera?: boolean;
}

function openChooser({ accept, multiple = false, camera }: Choice): Promise<File[]> {
  return new Promise((resolve, reject) => {
    const input = document.createElement('input');
    Object.assign(input, { type: 'file', accept, multiple, hidden: true });
    if (camera) input.setAttribute('capture', 'environment');
    // WebKit gives up an input that stands in no document, and what was chosen in it.
    document.body.append(input);
    const end = () => {
      input.remove();
      if (input.files?.length) resolve([...input.files]);
      else reject(new Cancelled('已取消'));
    };
    input.addEventListener('change', end);
    input.addEventListener('cancel', end);
    input.click();
  });
}

/** The browser opens its chooser only right after a tap: when that is too long ago, ask for another. */
export async function chooseFiles(choice: Choice): Promise<File[]> {
  if (navigator.userActivation?.isActive !== false) return openChooser(choice);
  const pressed = await askUser({
    text: choice.camera ? '现在拍摄？' : '从手机中选择文件',
    buttons: ['取消', choice.camera ? '拍摄' : '选择'],
  });
  if (pressed === 0) throw new Cancelled('已取消');
  return openChooser(choice);
}
