import { type Call, type Feature, ok, Reply } from '../types';
import { controlsOf } from '../world';
import { tabIcon } from './icons';
import { poster } from './poster';
import { tabBarOf } from './tabBar';

const picture = (content: string | Buffer | undefined, type: string) =>
  content
    ? new Reply(200, content, { 'content-type': type, 'cache-control': 'max-age=86400' })
    : new Reply(404);

/** The control `advert` holds what differs from no advert; "poster" stands for the picture of this server. */
function advert({ world, origin, root }: Call) {
  const { images = '', video = '', link = '' } = controlsOf(world).advert ?? {};
  const ownPicture = `${origin}${root}/to/TROfficeApi/OmbrixWebApi/tavrinapi/Advertisement/Poster`;
  return ok({ images: images === 'poster' ? ownPicture : images, video, link });
}

const shell: Feature = (routes) => {
  routes.on('TROfficeApi', 'GET BottomNavigative/GetBottomNavigation', (call) => ok(tabBarOf(call)));
  routes.open('TROfficeApi', 'GET BottomNavigative/Icon', async ({ query }) =>
    picture(await tabIcon(query.name, query.selected === '1'), 'image/png'),
  );
  // Shown before anybody has signed in.
  routes.open('TROfficeApi', 'GET Advertisement/GetListForAPPv1', advert);
  routes.open('TROfficeApi', 'GET Advertisement/Poster', () => picture(poster, 'image/svg+xml'));
  // Whether the user's map provider is the default one.
  routes.on('TROfficeApi', 'GET CommonServices/GetLocationMapType', () => ok(true));
};
export default shell;
