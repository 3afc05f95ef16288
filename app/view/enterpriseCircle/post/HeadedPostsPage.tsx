import { actionSheet } from '@app/components/kit/actionSheet';
import type { Change, Refusal } from '@app/services/request/ask';
import { createRef, type ReactElement, type ReactNode } from 'react';
import { View } from 'react-native';
import { circlePage } from '../widgets/circlePage';
import { DeleteModal, PLAIN, REASON } from '../widgets/DeleteModal';
import { PostsPage } from './PostsPage';

interface HeadedPostsParams {
  /** "资讯" within the information tab. */
  typeStr?: string;
  /** What the page is about was changed, or is gone. */
  refreshCallback?: () => void;
}

/** What is asked before it goes: its creator a question, an administrator for a reason. */
interface Removal {
  url: string;
  id: string;
  isOwn: boolean;
  question: string;
  reason: [title: string, placeholder: string];
}

/** A topic or a circle with its posts, and what those may do with it who look after it. */
export abstract class HeadedPostsPage<P = {}, S = {}> extends PostsPage<P & HeadedPostsParams, S> {
  protected abstract heading: string;
  protected abstract renderHead(): ReactElement | undefined;
  /** By their names in the menu; without any there is none. */
  protected abstract deeds(): Record<string, () => void>;
  protected abstract removal(): Removal;
  protected renderMore(): ReactNode {
    return null;
  }

  private modal = createRef<DeleteModal>();
  protected isDetails = true;
  protected typeStr = () => this.props.typeStr;

  componentDidMount() {
    this.reload();
  }

  /** The server's words, if it has said why. */
  protected tell = ({ isTold, message }: Refusal) => {
    if (isTold) this.toast(message);
  };

  /** Something that the opener shows, too, is another now. */
  protected changed = () => {
    this.props.refreshCallback?.();
    this.reload();
  };

  private openMenu = () => {
    const deeds = Object.entries(this.deeds());
    const options = [...deeds.map(([name]) => name), '取消'];
    actionSheet({ options, cancelButtonIndex: deeds.length }, (at) => deeds[at]?.[1]());
  };

  protected askToRemove = () => {
    const { isOwn, question, reason } = this.removal();
    if (isOwn) this.modal.current?.setDeleteType(PLAIN, '温馨提示', question);
    else this.modal.current?.setDeleteType(REASON, ...reason);
    this.modal.current?.show();
  };

  private remove = (type: number, reason: string) => {
    const { url, id } = this.removal();
    const isAdmin = type !== PLAIN;
    this.leaveBy({ url, by: 'post', body: { id, isAdmin, Cause: isAdmin ? reason : '' } });
  };

  /** For what closes the page once the server has done it. */
  protected leaveBy(question: Change) {
    this.submit({
      ...question,
      accepted: () => this.props.refreshCallback?.(),
      done: () => this.router.jumpPop(),
    });
  }

  render() {
    const hasMenu = Object.keys(this.deeds()).length > 0;
    const images = [{ source: this.Images.icon_navBtn.nav_more_right, onPress: this.openMenu }];
    return (
      <View style={circlePage}>
        {this.renderNavBar({
          title: this.heading,
          titleStyle: { fontWeight: 'bold' },
          rightButton: hasMenu ? this.renderRightButton({ images }) : undefined,
        })}
        {this.renderPosts({
          ListHeaderComponent: this.renderHead(),
          errorMessage: '暂无动态',
          emptyTStyle: { height: 200, marginBottom: 100 },
        })}
        {this.renderMore()}
        <DeleteModal ref={this.modal} chooseClick={this.remove} />
        {this.renderLoading()}
      </View>
    );
  }
}
