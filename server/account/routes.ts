import dayjs from 'dayjs';
import { findAccount } from '../company/accounts';
import { type Account, type Feature, ok, Reply, type World } from '../types';
import { controlsOf } from '../world';
import { isPuzzleSolved, newPuzzle, puzzlePicture } from './puzzle';
import { decryptPassword } from './signInKey';
import { issueTokens, renewTokens } from './tokens';
import { userInfoOf } from './userInfo';

const refused = (message: string) => new Reply(400, { code: 400, message });

function signIn(world: World, request: Record<string, any>) {
  const account: Account | undefined = findAccount(world, String(request.username ?? ''));
  const password = request.passwordencrypt === 'rsa' ? decryptPassword(String(request.password)) : undefined;
  const asksPuzzle = controlsOf(world).puzzle;
  if (asksPuzzle && !isPuzzleSolved(world, request.verificationKey, request.verification))
    return refused('验证失败');
  if (!account || password !== account.password) return refused('用户名或密码错误');
  return issueTokens(world, account);
}

const service = 'tavrin.platform.oauthservice';

const account: Feature = (routes) => {
  routes.open('TRPacApi', `POST ${service}/oauth/token`, ({ world, body }) =>
    body?.grant_type === 'refresh_token'
      ? (renewTokens(world, body.refresh_token) ?? refused('refresh_token无效'))
      : signIn(world, body ?? {}),
  );
  routes.open('TRPacApi', `POST ${service}/TuringVerification/verification`, ({ world }) => ({
    Data: { requireVerification: controlsOf(world).puzzle },
  }));
  routes.open('TRPacApi', `POST ${service}/TuringVerification/getverificationpic`, (call) => {
    const width = Math.min(Math.max(Number(call.query.width) || 288, 200), 1000);
    const key = newPuzzle(call.world, width);
    const picture = `${call.origin}${call.root}/to/TRPacApi/MobileBusiness/${service}/TuringVerification/picture?key=${key}`;
    return {
      Data: {
        BackgroundImageUrl: `${picture}&part=background`,
        SlideImageUrl: `${picture}&part=piece`,
        VerificationKey: key,
        ExpireTime: dayjs(call.world.now()).add(2, 'minute').format('YYYY-MM-DD HH:mm:ss'),
      },
    };
  });
  routes.open('TRPacApi', `GET ${service}/TuringVerification/picture`, ({ world, query }) => {
    const picture = puzzlePicture(world, query.key, query.part);
    return picture ? new Reply(200, picture, { 'content-type': 'image/svg+xml' }) : new Reply(404);
  });
  routes.on('TROfficeApi', 'GET Employee/GetUserInfo', ({ world, user }) => ok(userInfoOf(world, user!)));
};
export default account;
