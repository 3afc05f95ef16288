import { globals } from '@app/services/globals';
import { services } from '@app/services/registry';
import type { PanelAction } from '../panel';

const sceneKeys = () => Object.keys(globals.myActions).filter((key) => globals.myActions.hasScene(key));

function paramsOf(text: string): Record<string, unknown> {
  try {
    const params = JSON.parse(text || '{}');
    if (params && typeof params === 'object' && !Array.isArray(params)) return params;
  } catch {
    // said below
  }
  throw new Error('参数要写成 JSON，例如 {"id": 7, "title": "详情"}');
}

/** For whoever builds a page: no way through the app to it, and its parameters as they come. */
const openScene: PanelAction = {
  title: '打开页面',
  fields: [
    { name: 'key', label: '页面', suggest: sceneKeys },
    { name: 'params', label: '参数', value: '{}' },
  ],
  buttons: {
    打开({ key, params }) {
      if (!globals.myActions.hasScene(key)) throw new Error(`没有这个页面：${key}`);
      services.router.jumpToPage(key, paramsOf(params));
    },
  },
};

export default __DEV__ ? [openScene] : [];
