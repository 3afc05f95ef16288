import { services } from '@app/services/registry';
import { Component } from 'react';
import { Dimensions } from 'react-native';
import { RouteKey } from '../kit/coverage';
import { basicUtils } from './basicUtils';
import { LoadingView } from './LoadingView';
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
  renderLoading = () => <LoadingView ref={this.keepLoading} />;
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

  getTime() {
    return Date.now();
  }

  private keepLoading = (view: LoadingView | null) => {
    this.loading = view ?? undefined;
  };
}
