import dayjs from 'dayjs';
import { type Call, type Feature, ok, Reply } from '../types';
import { controlsOf } from '../world';
import { noticePictures } from './pictures';

/** Two notices of today: the first is shown once, the second after every version check. */
function notices({ world, origin, root }: Call) {
  const day = dayjs(world.now());
  const window = {
    startTime: day.startOf('day').subtract(1, 'second').format('YYYY-MM-DD HH:mm:ss'),
    endTime: day.add(7, 'day').format('YYYY-MM-DD HH:mm:ss'),
  };
  const picture = (name: string) =>
    `${origin}${root}/to/TROfficeApi/OmbrixWebApi/tavrinapi/Version/NoticePicture?name=${name}`;
  return [
    {
      id: 'guide',
      title: '新版使用指南',
      image: picture('guide'),
      link: `${origin}${root}/to/BrantelGroupWebApp/OmbrixWebApp/News/guide.htm`,
      viewStyle: 1,
      ...window,
    },
    {
      id: 'conference',
      title: '年度经营大会',
      image: picture('conference'),
      link: JSON.stringify({ key: 'ConferenceList', parameters: [] }),
      viewStyle: 2,
      ...window,
    },
  ];
}

/**
 * An app that is up to date and has no notices, but for one account that is offered both. The control `version` holds
 * what differs; `workPass: "samples"` in it stands for the notices of this server.
 */
function version(call: Call) {
  const { world, user } = call;
  const isOffered = user?.logonName === 'linshuyao';
  const { workPass = isOffered ? 'samples' : [], ...differing } = controlsOf(world).version ?? {};
  return ok({
    isNew: !isOffered,
    updateType: 0,
    useCodePush: false,
    silentUpdate: false,
    isForceUpgrad: false,
    newVersionInfo: {
      description:
        '<p><span style="font-weight: bold">更新内容</span></p><p>1. 会议预订更快</p><p>2. 修复已知问题</p>',
      downLoadUrl: 'https://app.lanfeng.example/latest.apk',
      version: '9.9.9',
      createTime: dayjs(world.now()).format('YYYY-MM-DD HH:mm:ss'),
    },
    workPass: workPass === 'samples' ? notices(call) : workPass,
    ...differing,
  });
}

/** Version check with its notices, and cards that are shared with colleagues. */
const feature: Feature = (routes) => {
  routes.on('TROfficeApi', 'GET Version/GetNewVersionForAppMore', version);
  routes.on('TROfficeApi', 'GET Version/GetNewVersionForApp', version);
  routes.open('TROfficeApi', 'GET Version/NoticePicture', ({ query }) =>
    noticePictures[query.name]
      ? new Reply(200, noticePictures[query.name], { 'content-type': 'image/svg+xml' })
      : new Reply(404),
  );
  routes.on('TROfficeApi', 'POST IM/ShareMsgByGroupNew', ({ body }) =>
    ok({ sent: body?.pushTarget?.length ?? 0 }),
  );
};
export default feature;
