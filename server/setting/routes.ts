import { ownFieldsOf } from '../account/userInfo';
import { findEmployee } from '../company/employees';
import { type Feature, ok, type World } from '../types';
import { favourites } from './favourites';
import { feedback } from './feedback';
import { pushSettings } from './push';

/** Who helps with the app; the service desk has a mailbox alone. */
const staffOf = (world: World, photo: (id: string) => string) => [
  ...['jiangxiaowen', 'helan', 'ouyangchen'].flatMap((name) => {
    const person = findEmployee(world, name);
    if (!person) return [];
    const { id, displayName, email, mobile } = person;
    return { UserHead: photo(id), DisplayName: displayName, Mail: email, MP: `+86${mobile}` };
  }),
  { UserHead: '', DisplayName: '移动办公服务台', Mail: 'it-service@lanfeng.example', MP: null },
];

const setting: Feature = (routes) => {
  pushSettings(routes);
  feedback(routes);
  favourites(routes);

  routes.on('TROfficeApi', 'GET SpeedmodeSet/Update', ({ world, user, query }) => {
    ownFieldsOf(world, user!).speedmodeEnable = query.isEnable === 'true';
    return ok();
  });
  // The text of a list, and that again as a JSON text; also for those who cannot sign in.
  routes.open('TROfficeApi', 'GET ActivityZhongChou/CustomerService', ({ world, origin, root }) => {
    const photo = (id: string) =>
      `${origin}${root}/to/TROfficeApi/OmbrixWebApi/tavrinapi/UserHeadPhoto/GetImage?userCode=${id}`;
    return JSON.stringify(JSON.stringify(staffOf(world, photo)));
  });
};
export default setting;
