import type { EventHandler, EventName } from '@app/services/events';
import { services } from '@app/services/registry';
import { Declined } from '@app/services/request/ask';
import { perhapsSentText } from '@app/services/request/texts';
import { Component } from 'react';
import { Dimensions } from 'react-native';
import { RouteKey } from '../kit/coverage';
import { basicUtils, confirmed, type QuestionOptions } from './basicUtils';
import { LoadingView } from './LoadingView';
import { type BusyOptions, type FetchOptions, Life, type SubmitOptions } from './life';
import { routerOf } from './routerFace';

/** Gives a component the services of the app as members. */
export class BaseComponent<P = {}, S = {}> extends Component<P, S> {
  static contextType = RouteKey;
  /** There while the view of `renderLoading` is mounted. */
  loading?: LoadingView;

  toast = basicUtils.toast;
  log = basicUtils.log;
  renderDialog = basicUtils.renderDialog;
  renderWaterMark = basicUtils.renderWaterMark;
  renderLoading = () => <LoadingView ref={this.keepLoading} isSending={() => this.life.isBusy} />;
  router = routerOf(() => this.context);
  request = basicUtils.request;
  loginOut = basicUtils.loginOut;
  utils = services.utils;
  Images = basicUtils.Images;
  config = basicUtils.config;
  windowWidth = Dimensions.get('window').width;
  windowHeight = Dimensions.get('window').height;
  comApis = basicUtils.comApis;
  startTime = this.getTime();
  endTime = '';

  protected life = new Life(() => this.loading);

  constructor(props: P) {
    super(props);
    // A subclass that cleans up after itself need not think of this.
    const cleanUp = this.componentWillUnmount;
    this.componentWillUnmount = () => {
      cleanUp?.call(this);
      this.life.end();
    };
  }

  /** Listens to an event as long as the component is there. */
  protected hear<N extends EventName>(event: N, handler: EventHandler<N>) {
    this.life.hear(event, handler);
  }

  /**
   * Asks for something to show. `take` gets the data of an accepted answer, unless the component is gone or has asked
   * anew meanwhile; a refusal is told to the user, or to `failed`.
   */
  protected fetch<T = any>(options: FetchOptions<T>) {
    this.life.fetch(options);
  }

  /** Sends what the user has entered, once: a second press while it is on its way does nothing. */
  protected submit<T = any>(options: SubmitOptions<T>) {
    return this.life.submit(options);
  }

  /** The same for work of several steps, such as pictures before their form. What it rejects with is told. */
  protected busily(task: () => Promise<void>, options?: BusyOptions) {
    return this.life.busily(task, options);
  }

  /**
   * Asks with 取消 and 确定: `if (await this.confirmed('确认删除?')) this.remove()`. Once the component is gone, the
   * answer is no.
   */
  protected async confirmed(text: string, options?: QuestionOptions): Promise<boolean> {
    this.loading?.stepAside(true);
    const isAgreed = await confirmed(text, options);
    this.loading?.stepAside(false);
    return isAgreed && !this.life.isOver;
  }

  /** For a `Delivery` of what the app can't find on the server: the user says whether it goes once more. */
  protected askAgain = Object.assign(
    async (): Promise<undefined> => {
      if (!(await this.confirmed(perhapsSentText))) throw new Declined();
    },
    { isForSending: true, asksUser: true },
  );

  getTime() {
    return Date.now();
  }

  private keepLoading = (view: LoadingView | null) => {
    this.loading = view ?? undefined;
    if (view) this.life.meet(view);
  };
}
