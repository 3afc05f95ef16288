import { apisOf, type ModuleApis } from '@app/services/api';
import { services } from '@app/services/registry';
import type { SceneProps } from '@app/services/sceneRouter/types';
import type { TokenRecord } from '@app/services/session/types';
import { appStrings, type ModuleStrings, stringsOf } from '@app/services/strings';
import { color } from '@app/services/theme';
import { BaseComponent } from './BaseComponent';
import { multilingual } from './multilingual';
import { navBarUtils } from './navBar';
import { getIntegralData, manageIntegralData } from './points';

/** Properties of a page: what its scene gives it, under the parameters of the jump that opened it. */
type PageProps<P> = Omit<Partial<SceneProps>, keyof P> & P;

/** A page without lists, tabs and tips, for what is on screen before their code is loaded. Others use `BasePage`. */
export class PlainPage<M extends string = '', P = {}, S = {}> extends BaseComponent<PageProps<P>, S> {
  /**
   * A type without a value, by which scene lists know the module. A page that stands under several names them all:
   * `BasePage<'main' | 'common'>`.
   */
  declare readonly writtenFor?: (moduleName: M) => void;

  protected get scene() {
    return this.props as Partial<SceneProps>;
  }

  setLoginUserInfo = (token: TokenRecord): Promise<boolean> => services.session.saveLoginUserInfo(token);

  renderNavBar = navBarUtils.renderNavBar;
  renderLeftButton = navBarUtils.renderLeftButton;
  renderRightButton = navBarUtils.renderRightButton;
  renderRightButton2 = navBarUtils.renderRightButton2;
  getIntegralData = getIntegralData;
  manageIntegralData = manageIntegralData;

  strings: ModuleStrings<M> = stringsOf(this.scene.moduleName as M);
  multilingual = Object.assign(multilingual, { translations: appStrings() });
  /** Those of the scene's module. A page that another page draws gets its `moduleName` from there, as a property. */
  apis: ModuleApis<M> = apisOf(this.scene.moduleName as M);
  color = color;

  constructor(props: PageProps<P>) {
    super(props);
    this.transformStrings();
  }

  /** Texts that are kept as keys are looked up in the phone's language. */
  transformStrings() {
    const strings: Record<string, any> = this.strings;
    for (const key of Object.keys(strings.zh ?? {})) strings[key] = multilingual.t(key);
  }
}
