import { findEmployee } from '../company/employees';
import { portraitOf } from '../company/portrait';
import { sendFile, storedFile } from '../fileStore/store';
import { type Call, type Feature, ok, Reply, type World } from '../types';
import { controlsOf } from '../world';

/** Stored files that users have set as their photo, by employee. */
const photosOf = (world: World) => world.slice('headPhotos', () => new Map<string, string>());

function photo({ world, query }: Call) {
  const employee = findEmployee(world, query.userCode ?? query.id);
  if (!employee) return new Reply(404);
  const own = storedFile(world, photosOf(world).get(employee.id) ?? '');
  return own ? sendFile(own) : drawn(portraitOf(employee));
}

/**
 * Photos of one company are looked at before colleagues see them. The control `photoReview` says how that goes for
 * everybody: "waits" or "refused".
 */
const reviewOf = ({ world, user }: Call): string | undefined =>
  controlsOf(world).photoReview ?? (user!.organizationId === '201' ? 'waits' : undefined);

const drawn = (picture: string) =>
  new Reply(200, picture, { 'content-type': 'image/svg+xml', 'cache-control': 'max-age=300' });

const nobody =
  '<svg xmlns="http://www.w3.org/2000/svg" width="200" height="200"><path fill="#C9D9EE" d="M0 0h200v200H0z"/><circle cx="100" cy="80" r="36" fill="#fff"/><path d="M28 200q4-70 72-70t72 70z" fill="#fff"/></svg>';

const headPhoto: Feature = (routes) => {
  routes.open('TROfficeApi', 'GET UserHeadPhoto/GetImage', photo);
  routes.open('TROfficeApi', 'GET UserHeadPhoto/Photo', photo);
  // Of those who want to stay unknown, too: the same for all.
  routes.open('TROfficeApi', 'GET UserHeadPhoto/defaultPhoto', () => drawn(nobody));
  routes.on('TROfficeApi', 'GET UserHeadPhoto/GetUserHeadPhoto', (call) => {
    const { world, user, origin, root } = call;
    const version = photosOf(world).get(user!.id);
    const address = `${origin}${root}/to/TROfficeApi/OmbrixWebApi/tavrinapi/UserHeadPhoto/GetImage?userCode=${user!.id}`;
    const isRefused = reviewOf(call) === 'refused';
    return ok({
      url: version ? `${address}&v=${encodeURIComponent(version)}` : address,
      isOperate: isRefused,
      isAudit: !isRefused,
      state: isRefused ? 1 : 0,
    });
  });
  routes.on('TROfficeApi', 'POST UserHeadPhoto/Save', (call) => {
    const { world, user, body } = call;
    if (!storedFile(world, body?.Url)) return { state: false, message: '头像不存在', data: null };
    if (reviewOf(call)) return ok(null, '头像审核中');
    photosOf(world).set(user!.id, body.Url);
    return ok(null, '保存成功');
  });
};
export default headPhoto;
