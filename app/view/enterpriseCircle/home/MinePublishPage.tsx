import { eventBus } from '@app/services/events';
import { createRef } from 'react';
import { View } from 'react-native';
import { PostsPage } from '../post/PostsPage';
import { type CirclePost, OWN, type UserType } from '../records';
import { circlePage } from '../widgets/circlePage';
import { DeleteModal, PLAIN } from '../widgets/DeleteModal';

/** The user's own posts. */
export class MinePublishPage extends PostsPage<{ typeStr?: string }> {
  private modal = createRef<DeleteModal>();
  private chosen?: string;

  protected posts = this.postRows<CirclePost[]>({ url: () => this.apis.getMyActives, size: 10 });

  componentDidMount() {
    this.reload();
  }

  protected typeStr = () => this.props.typeStr;
  protected userTypeOf = () => OWN as UserType;

  protected deletePost = ({ id }: CirclePost) => {
    this.chosen = id;
    this.modal.current?.ask(PLAIN, '温馨提示', '确认删除此动态 ？');
  };

  private deleteChosen = () => {
    const id = this.chosen;
    if (!id) return;
    this.submit({
      url: this.apis.deleteActive,
      by: 'post',
      body: { id, isAdmin: false, Cause: '' },
      accepted: () => eventBus.emit('circlePostGone', id),
    });
  };

  render() {
    return (
      <View style={circlePage}>
        {this.renderNavBar({ title: '我发布的', titleStyle: { fontWeight: 'bold' } })}
        {this.renderPosts()}
        <DeleteModal ref={this.modal} chooseClick={this.deleteChosen} />
        {this.renderLoading()}
      </View>
    );
  }
}
