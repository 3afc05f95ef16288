import { Line, rowsOf } from '@app/components/form';
import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import { StyleSheet, TouchableOpacity } from 'react-native';
import type { PostPicture } from '../compose/pictures';
import { pictureOf } from '../post/media';
import type { CircleTopic } from '../records';
import { PictureFormPage } from '../widgets/PictureFormPage';

interface TopicForm {
  title: string;
  desc: string;
  picture?: PostPicture;
}

const { long, own } = rowsOf<TopicForm>();
const counted = { isCounted: true, keepsBlanks: true } as const;
const LABEL = 60;

/** A topic, to create or to change. */
export class PublishTopicPage extends PictureFormPage<{ topic?: CircleTopic }, TopicForm> {
  private topic = this.props.editor ? this.props.topic : undefined;
  protected title = this.topic ? '编辑话题' : '创建话题';
  protected kept = { as: 'circleTopicForm', of: this.topic?.id };
  protected own = this.apis.getMyTopics;
  protected look = { labelWidth: LABEL };
  state = this.begin({
    title: this.topic?.title ?? '',
    desc: this.topic?.desc ?? '',
    picture: this.topic && { filePath: '', url: pictureOf(this.topic.img ?? '') },
  });

  private fixedRows = [
    long('title', '话题标题', {
      ...counted,
      isOneParagraph: true,
      maxLength: 20,
      minHeight: 50,
      placeholder: '请输入话题标题',
      required: '请输入话题标题',
    }),
    long('desc', '话题描述', {
      ...counted,
      maxLength: 150,
      minHeight: 100,
      placeholder: '请输入话题描述',
      required: '请输入话题描述',
    }),
    own('picture', '上传图片', {
      required: '请选择图片',
      draw: (picture?: PostPicture, set = () => {}) => (
        <Line isRequired label="上传图片" labelWidth={LABEL} style={styles.top}>
          <TouchableOpacity
            role="button"
            aria-label="上传图片"
            style={styles.box}
            onPress={() => this.pickPicture(set)}
          >
            {picture ? (
              <Image source={{ uri: picture.url }} style={styles.picture} />
            ) : (
              <Image source={this.Images.kvz_circle_p_addimage.source} style={styles.add} />
            )}
          </TouchableOpacity>
        </Line>
      ),
    }),
  ];
  protected rows = () => this.fixedRows;

  protected async send(form: TopicForm) {
    const Img = await this.storedPicture(form, this.topic?.img);
    const title = this.utils.filterCharacters(form.title, '↵\r\n');
    await this.save({
      url: this.apis.saveTopic,
      id: this.topic?.id,
      body: { title, Desc: form.desc, Img },
    });
  }
}

const styles = StyleSheet.create({
  top: { alignSelf: 'flex-start' },
  box: {
    flex: 1,
    height: 150,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 4,
    borderColor: color.circleItemLine,
    overflow: 'hidden',
  },
  picture: { width: '100%', height: '100%' },
  add: { width: 40, height: 40 },
});
