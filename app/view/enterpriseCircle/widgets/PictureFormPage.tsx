import { FormPage } from '@app/components/form';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { ask, type Refusal } from '@app/services/request/ask';
import { Delivery, type MayBeIt } from '@app/services/request/delivery';
import type { TextStyle } from 'react-native';
import { type PostPicture, pictureOf, storePictures } from '../compose/pictures';
import { type CircleInfo, type CircleTopic, OWN, userTypeOf } from '../records';

interface PictureFormParams {
  /** An existing one is changed. */
  editor?: boolean;
  /** The server has it. */
  refreshCallback?: () => void;
}

type SentText = 'Title' | 'title' | 'Describe' | 'Desc';

interface Saving {
  url: string;
  /** Of the one that is changed. */
  id?: string;
  body: object;
}

/** Where a topic or a circle is created or changed, which has a picture. */
export abstract class PictureFormPage<P, V extends { picture?: PostPicture }> extends FormPage<
  'enterpriseCircle',
  P & PictureFormParams,
  V
> {
  protected titleStyle: TextStyle = { fontWeight: 'bold' };
  protected sending = { text: this.props.editor ? '确认修改' : '立即创建' };

  protected pickPicture = async (set: (picture: PostPicture) => void) => {
    globals.isVirtualBackground = true;
    const options = { maxCount: 1, tagString: 'Topic_detailed_picture', isEdite: false };
    const [picked] = (await host.ImageManager.launchImageLibrary(options).catch(this.log)) ?? [];
    if (picked && !this.life.isOver) set(pictureOf(picked));
  };

  /** The name under which the server has the picture: that of a former one, unless another was picked. */
  protected async storedPicture({ picture }: V, before = '') {
    if (!picture?.filePath) return before;
    const [key = ''] = await storePictures([picture], (reason) => reason || '图片上传失败,请重试');
    return key;
  }

  /** Where the user's own ones come from. */
  protected abstract own: string;

  /** Circles and topics write the names of their fields differently. */
  private idOfSent = async (
    { Title, title = Title, Desc, Describe = Desc }: Partial<Record<SentText, string>>,
    mayBeIt: MayBeIt,
  ) => {
    const own = await ask<Array<CircleInfo & CircleTopic>>({ url: this.own, body: { index: 0, size: 10 } });
    const isIt = (each: CircleInfo & CircleTopic) =>
      each.title === title &&
      (each.describe ?? each.desc) === Describe &&
      userTypeOf(each.creator) === OWN &&
      mayBeIt(each);
    return own?.find(isIt)?.id;
  };

  protected delivery = new Delivery(this.props.editor ? undefined : this.idOfSent);

  protected async save({ url, id, body }: Saving) {
    await this.delivery.send((made) => ({ url, by: 'post', body: { ID: id ?? made ?? '', ...body } }));
    this.props.refreshCallback?.();
  }

  /** Of the picture the user hears; what the circle refuses stays as it is, without a word. */
  protected refused(text: string, { isTold, body }: Refusal) {
    if (isTold && !body) this.toast(text);
  }
}
