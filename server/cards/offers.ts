import type { Call } from '../types';
import { appOrigin } from '../webApps/pages';
import { pictureOf } from './pictures';

/** A card that the server draws itself, and the way to the basement. */
export const ownOffers = (call: Call) => [
  {
    keyValue: 'otherCard',
    code: 'card-culture',
    name: '企业文化',
    operations: JSON.stringify({ canUse: true, isDefaultAdd: false }),
    otherCardInfo: {
      imageUrlPath: pictureOf(call, 'culture'),
      urlPath: `${appOrigin(call)}${call.root}/to/BrantelGroupWebApp/OmbrixWebApp/News/article.htm`,
    },
  },
  {
    keyValue: 'basementKey',
    code: 'basement',
    name: '地下室',
    operations: JSON.stringify({ canUse: true }),
    operationsDic: { canUse: true },
    basementMenu: { name: '地下室', mpOptionsObject: { mpAppKey: 'basement' } },
  },
];
