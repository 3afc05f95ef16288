import { BasePage } from '@app/components/base';
import { type Kept, KeptEntries } from '@app/components/form/KeptEntries';
import { afterInteractions } from '@app/components/kit/afterInteractions';
import { BackKey } from '@app/components/kit/backKey';
import { toLookAt } from '@app/components/photoBrowser/photos';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import type { AlbumOptions } from '@app/services/native/types';
import { ask, Declined } from '@app/services/request/ask';
import { Delivery, type MayBeIt } from '@app/services/request/delivery';
import type { BusinessEnvelope, TransportEnvelope } from '@app/services/request/types';
import { draftOf } from '@app/services/storage/draft';
import { appStyles, color } from '@app/services/theme';
import dayjs from 'dayjs';
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { CircleGlobalConfig, CircleInfo, CirclePost, CircleTopic } from '../records';
import { SECONDS } from '../widgets/cursorPages';
import { ChosenCircles, ChosenPictures, ChosenTopics } from './Chosen';
import { CircleTextInput } from './CircleTextInput';
import { bodyOf, isMadeOf, type PostEntries, type PostFields } from './entries';
import { type PostPicture, pictureOf, storePictures } from './pictures';
import { type Tool, ToolBar } from './ToolBar';

interface State {
  entries: PostEntries;
  /** The server takes posts without a name. */
  anonymous: boolean;
}

/** A double tap counts once, also when the first answer is there before the second tap. */
const PRESS_APART = 2000;

/** Where a post is written. It is there until the server has it, and the server gets it once. */
export abstract class PostEditor<P> extends BasePage<'enterpriseCircle', P, State> {
  protected abstract heading: string;
  protected placeholder?: string;
  protected abstract room: { minHeight: number; maxLength: number };
  protected abstract tools: readonly Tool[];
  protected abstract album: () => AlbumOptions;
  /** A draft is for the same opening: one that shares something is not put under another. */
  protected abstract kept: { as: string; of?: string };
  /** The tile that adds pictures stands beside so many. */
  protected abstract hasAddTile(pictures: number): boolean;
  /** Brings pictures or a video to the server. Nothing: the user has given the post up. */
  protected abstract media(): Promise<PostFields | undefined>;
  /** The server has it. */
  protected abstract published(reply: TransportEnvelope<BusinessEnvelope>): void;
  protected abstract renderMore(): ReactNode;
  /** A shared item, as it came. */
  protected card?: string;

  state: State = { entries: this.begin(), anonymous: false };
  private ownDraft?: ReturnType<typeof draftOf<Kept<PostEntries>>>;
  protected get draft() {
    this.ownDraft ??= draftOf<Kept<PostEntries>>(this.kept.as);
    return this.ownDraft;
  }
  private pressedAt = Number.NEGATIVE_INFINITY;
  private endStep?: () => void;
  /** It was to be published: who leaves it without a network finds it again. */
  private isUnsent = false;

  protected begin(): PostEntries {
    return { center: '', topic: [], circle: [], images: [], isAnonymous: false };
  }

  componentDidMount() {
    this.life.endsWith(afterInteractions(this.getCircleGlobalConfig).cancel);
  }

  private getCircleGlobalConfig = () =>
    this.fetch<CircleGlobalConfig>({
      url: this.apis.getCircleGlobalConfig,
      take: (config) => config && this.setState({ anonymous: !!config.activeIsAnonymous }),
      failed: () => {},
    });

  protected enter = (changed: Partial<PostEntries>) =>
    this.setState(({ entries }) => ({ entries: { ...entries, ...changed } }));

  private restore = (entries: PostEntries) => this.setState({ entries });

  /** Shows what is being done, until the next step or none. */
  protected step(text?: string | true) {
    const ended = this.endStep;
    this.endStep = text ? this.life.wait(text) : undefined;
    ended?.();
  }

  protected addImageClick = async () => {
    globals.isVirtualBackground = true;
    const picked = await host.ImageManager.launchImageLibrary(this.album()).catch(this.log);
    if (picked && !this.life.isOver) this.take(picked.map(pictureOf));
  };

  protected take(added: readonly PostPicture[]) {
    const held = this.state.entries.images.filter(({ url }) => url);
    this.enter({ images: [...held, ...added], isImage: true });
  }

  private deleteImageClick = (gone: number) => {
    const images = this.state.entries.images.filter(({ url }, at) => at !== gone && url);
    this.enter({ images, isImage: images.length > 0 });
  };

  private openImage = (initialIndex: number) =>
    this.router.jumpToPage('seePhotoBrowser', {
      ...toLookAt(
        this.state.entries.images.map(({ url }) => url),
        initialIndex,
      ),
      controlsDisplayed: false,
    });

  private deleteTopicClick = (gone: CircleTopic) =>
    this.enter({ topic: this.state.entries.topic.filter((each) => each !== gone) });

  private deleteCircleClick = (gone: CircleInfo) =>
    this.enter({ circle: this.state.entries.circle.filter((each) => each !== gone) });

  private anonymousClick = () => this.enter({ isAnonymous: !this.state.entries.isAnonymous });

  /** What every post can have. */
  protected choosers: readonly Tool[] = [
    {
      label: '话题',
      image: this.Images.kvz_circle_p_huati,
      onPress: () =>
        this.toolClick(() =>
          this.router.jumpToPage('chooseTopic', {
            chooseData: this.state.entries.topic,
            callback: (topic: CircleTopic[]) => this.enter({ topic }),
          }),
        ),
    },
    {
      label: '圈子',
      image: this.Images.kvz_circle_p_quanzi,
      onPress: () =>
        this.toolClick(() =>
          this.router.jumpToPage('chooseCircle', {
            chooseData: this.state.entries.circle,
            callback: (circle: CircleInfo[]) => this.enter({ circle }),
          }),
        ),
    },
  ];

  protected toolClick = (open: () => void) => {
    host.Keyboard.dismiss();
    open();
  };

  /** Gives the names under which the server has the pictures. */
  protected async storedImages(steps: {
    compressing?: string;
    uploading?: string;
    problem: (reason: string) => string;
  }) {
    const { images } = this.state.entries;
    if (!images.length) return [];
    this.step(steps.compressing ?? true);
    return storePictures(images, steps.problem, () => this.step(steps.uploading ?? true));
  }

  private publishClick = () => {
    if (!this.state.entries.center) return this.toast('请输入动态内容');
    if (Date.now() - this.pressedAt < PRESS_APART) return;
    this.pressedAt = Date.now();
    host.Keyboard.dismiss();
    void this.busily(this.publish, { loading: false });
  };

  private publish = async () => {
    this.isUnsent = true;
    this.step(true);
    try {
      const reply = await this.delivery.send<BusinessEnvelope>(async (former) => {
        if (former && this.delivery.isAsSent) return undefined;
        const media = await this.media();
        if (!media || this.life.isOver) throw new Declined();
        this.step(true);
        // A post can't be changed: one that was corrected since gives way.
        if (former) await this.takeBack(former);
        return {
          url: this.apis.saveActive,
          by: 'post',
          isWhole: true,
          body: bodyOf(this.state.entries, media),
        };
      });
      this.isUnsent = false;
      void this.draft.drop();
      this.close(reply ?? { state: true, data: null });
    } finally {
      this.step();
    }
  };

  private findSent = async (sent: ReturnType<typeof bodyOf>, mayBeIt: MayBeIt) => {
    // Also when the server's clock is ahead.
    const endTime = dayjs().add(1, 'day').format(SECONDS);
    const own = await ask<CirclePost[]>({
      url: this.apis.getMyActives,
      body: { index: 0, endTime, size: 10 },
    });
    return own?.find((post) => mayBeIt(post) && isMadeOf(sent, post));
  };

  private delivery = new Delivery(this.findSent);

  private async takeBack({ id }: CirclePost) {
    await ask({ url: this.apis.deleteActive, by: 'post', body: { id, isAdmin: false, Cause: '' } });
    this.delivery.forget();
    eventBus.emit('circlePostGone', id);
  }

  /** After a fault of ours nobody may be led to send it again. */
  private close(message: BusinessEnvelope) {
    try {
      this.published({ code: 200, message });
    } catch (error) {
      reportError(error);
    }
    this.router.jumpPop();
  }

  private leave = () => {
    if (this.life.isBusy) this.toast('正在发布,请稍后');
    else this.router.jumpPop();
  };

  render() {
    const { entries, anonymous } = this.state;
    const { images, isAnonymous } = entries;
    return (
      <View style={[this.styles.containerView, styles.page]}>
        {this.renderNavBar({
          title: this.heading,
          titleStyle: { fontWeight: 'bold' },
          leftButton: this.renderLeftButton({ onPress: this.leave }),
          rightButton: this.renderRightButton({ title: '发布', onPress: this.publishClick }),
        })}
        <ScrollView style={styles.body} keyboardShouldPersistTaps="handled">
          <ChosenTopics chosen={entries.topic} remove={this.deleteTopicClick} />
          <CircleTextInput
            value={entries.center}
            placeholder={this.placeholder ?? '分享你的故事...'}
            {...this.room}
            onChangeText={(center) => this.enter({ center })}
          />
          <ChosenPictures
            pictures={images}
            open={this.openImage}
            remove={this.deleteImageClick}
            add={this.hasAddTile(images.length) ? this.addImageClick : undefined}
          />
          {this.renderMore()}
          <ChosenCircles chosen={entries.circle} remove={this.deleteCircleClick} />
          <View style={styles.end} />
        </ScrollView>
        <ToolBar
          tools={this.tools}
          // Who has chosen it sees it, and what is sent is what is seen.
          isAnonymous={anonymous || isAnonymous ? isAnonymous : undefined}
          anonymousClick={this.anonymousClick}
        />
        <KeptEntries<PostEntries>
          draft={this.draft}
          of={this.kept.of}
          entries={entries}
          delivery={this.delivery}
          onRestore={this.restore}
          isSending={() => this.life.isBusy}
          isStillWanted={() => this.isUnsent}
        />
        <BackKey onPress={this.leave} />
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { backgroundColor: color.container, paddingBottom: appStyles.kDefine.IsIphoneX ? 10 : 0 },
  body: { flex: 1, paddingTop: 8, paddingHorizontal: 15 },
  end: { height: 30 },
});
