import { Line, rowsOf } from '@app/components/form';
import { Image } from '@app/components/kit/Image';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import type { PostPicture } from '../compose/pictures';
import type { CircleInfo, CircleMember } from '../records';
import { PictureFormPage } from '../widgets/PictureFormPage';
import { avatarOf } from './CircleAvatar';

interface CircleForm {
  picture?: PostPicture;
  title: string;
  describe: string;
  members: readonly CircleMember[];
  find: boolean;
  agreeJoin: boolean;
}

const { long, people, toggle, own } = rowsOf<CircleForm>();
const counted = { isCounted: true, keepsBlanks: true } as const;

/** A circle, to create or to change. */
export class CreateCirclePage extends PictureFormPage<{ circle?: CircleInfo }, CircleForm> {
  private circle = this.props.editor ? this.props.circle : undefined;
  protected title = this.circle ? '编辑圈子' : '创建圈子';
  protected kept = { as: 'circleForm', of: this.circle?.id };
  protected own = this.apis.getMyCircles;
  state = this.begin({
    picture: this.circle && { filePath: '', url: avatarOf(this.circle.img) },
    title: this.circle?.title ?? '',
    describe: this.circle?.describe ?? '',
    members: this.circle?.members ?? [],
    find: !!this.circle?.find,
    agreeJoin: !!this.circle?.agreeJoin,
  });

  private fixedRows = [
    own('picture', '上传头像', {
      draw: (picture?: PostPicture, set = () => {}) => (
        <TouchableOpacity role="button" onPress={() => this.pickPicture(set)}>
          <Line isRight hasArrow label="上传头像">
            <View style={styles.room} />
            <Image
              source={picture ? { uri: picture.url } : this.Images.kvz_circle_circlePhoto.source}
              style={styles.avatar}
            />
          </Line>
        </TouchableOpacity>
      ),
    }),
    long('title', '圈子名称', {
      ...counted,
      isOneParagraph: true,
      maxLength: 20,
      minHeight: 25,
      placeholder: '请输入圈子名称',
      required: '请输入圈子名称',
    }),
    long('describe', '圈子描述', {
      ...counted,
      maxLength: 150,
      minHeight: 100,
      placeholder: '请输入圈子描述',
      required: '请输入圈子描述',
    }),
    people('members', '圈子成员', {
      removesAtOnce: true,
      mark: this.Images.kvz_circle_p_delete.source,
      required: '请选择圈子成员',
    }),
    toggle('find', '是否允许被发现', { group: true, note: '允许后可被不在本圈子内的同事看到' }),
    toggle('agreeJoin', '同事申请加入时是否需要您的同意', {
      note: '打开后同事在申请进入圈子时，需要您的审核',
    }),
  ];
  protected rows = () => this.fixedRows;

  protected async send(form: CircleForm) {
    const Img = await this.storedPicture(form, this.circle?.img);
    await this.save({
      url: this.apis.saveCircle,
      id: this.circle?.id,
      body: {
        Title: this.utils.filterCharacters(form.title, '↵\r\n'),
        Describe: form.describe,
        Img,
        Find: form.find,
        AgreeJoin: form.agreeJoin,
        Members: form.members.map(({ id, displayName, objectType }) => ({
          ID: id,
          DisplayName: displayName,
          ObjectType: objectType,
        })),
      },
    });
  }
}

const styles = StyleSheet.create({
  room: { flex: 1 },
  avatar: { width: 48, height: 48, borderRadius: 24, overflow: 'hidden' },
});
