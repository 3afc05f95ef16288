/*
 * Plays a small learning college: web pages for the sign-on, a weekly course list, cover pictures
 * and a lesson sign-in. Courses carry no id of their own; their index in the array serves as id in
 * the links that the list hands out and in the lookups of study and the cover route. Reordering
 * the array therefore changes what an existing link opens.
 */
import { type Call, type Feature, ok, Reply } from '../types';
import { hubPage } from '../webApps/hub';

/**
 * Entries are read by position as title, introduction and colour; the colour also fills the cover
 * picture.
 */
const courses = [
  ['高效会议的七个习惯', '从议程到纪要，一次讲清怎样让会议更短、结论更清楚。', '#3E8BF0'],
  ['新版差旅制度解读', '标准、审批与报销的变化，十五分钟看完，出差前先学。', '#2DBE8C'],
  ['工程现场安全必修', '高处作业、临时用电与消防检查要点，附自查清单。', '#F28B30'],
  ['给管理者的反馈课', '怎样把话说清楚又不伤人：三个场景，三段示范。', '#8A6DF1'],
  ['用数据讲好销售故事', '来访、认购、签约和回款，四张图看懂一个项目。', '#E8574B'],
  ['客户投诉处理实务', '先听，再记录，再回应：客服一线的经验总结。', '#12A5B8'],
];

/**
 * The path has to match the Cover and Learn routes registered below, since the addresses made here
 * lead to them.
 */
const pageOf = ({ origin, root }: Call, name: string) =>
  `${origin}${root}/to/BrantelGroupWebApi2/OmbrixWebApi/LearnDev/DelvarineCollege/${name}`;

const cover = (
  colour: string,
) => `<svg xmlns="http://www.w3.org/2000/svg" width="336" height="252" viewBox="0 0 112 84">
  <rect width="112" height="84" fill="${colour}"/><circle cx="92" cy="14" r="30" fill="#fff" opacity=".14"/>
  <path d="M56 24 24 37l32 13 32-13zM36 45v12q20 14 40 0V45" fill="#fff" opacity=".92"/></svg>`;

const lessons = ['课程导读', '案例讲解', '课后小测'];

/** Where the sign-on leads: to the college, or to the course behind `returnurl`. */
function study(call: Call) {
  // A return address ending in /course/2 gives id 2 and so the third course. With no match or an
  // index past the end, the lookup falls back to an empty array, title stays undefined and the
  // college page is shown.
  const id = /\/course\/(\d+)$/.exec(call.query.returnurl ?? '')?.[1];
  const [title, intro, colour] = courses[Number(id ?? Number.NaN)] ?? [];
  if (title)
    return hubPage({
      title,
      intro,
      colour,
      sections: [
        {
          title: '课程内容',
          rows: lessons.map((name, at) => ({
            name: `${at + 1}. ${name}`,
            note: at === 2 ? '五道选择题，答对四道通过' : '视频与讲义',
            side: `${[4, 9, 2][at]} 分钟`,
          })),
        },
      ],
    });
  return hubPage({
    title: '岚峰学院',
    intro: '每周一更新，学完一门得 2 学分',
    colour: '#f0a020',
    sections: [
      {
        title: '本周课程',
        rows: courses.map(([name, text], at) => ({
          name,
          side: '15 分钟',
          text,
          picture: pageOf(call, `Cover?id=${at}`),
        })),
      },
    ],
  });
}

const college: Feature = ({ on, open }) => {
  open('BrantelGroupWebApp', 'GET Learning/index.htm', study);
  // A missing, zero or non-numeric take gives five courses. Slicing from the start keeps the map
  // index equal to the course id.
  on('BrantelGroupWebApi2', 'GET LearnDev/DelvarineCollege/GetWeeklyOneCourses', (call) => ({
    isSuccess: true,
    data: courses.slice(0, Number(call.query.take) || 5).map(([title, introduce], id) => ({
      title,
      introduce,
      coverPictureUrl: pageOf(call, `Cover?id=${id}`),
      learningUrl: pageOf(call, `Learn?id=${id}`),
      learningH5Url: `https://college.example/course/${id}`,
    })),
  }));
  on('BrantelGroupWebApi2', 'GET LearnDev/DelvarineCollege/Learn', () => ok());
  open('BrantelGroupWebApi2', 'GET LearnDev/DelvarineCollege/Cover', ({ query }) => {
    const course = courses[Number(query.id)];
    return course ? new Reply(200, cover(course[2]), { 'content-type': 'image/svg+xml' }) : new Reply(404);
  });
  on('BrantelGroupWebApi', 'GET CareerDev/WechartTaskCenter/SignInListSol', ({ world, user, query }) => {
    const lessons = world.slice('lessonSignIns', () => new Set<string>());
    // The key joins resource and user, so different users can sign in to the same lesson.
    const own = `${query.resourceID} ${user!.id}`;
    // This check comes before anything is stored, so a refused sign-in leaves no trace.
    if (!query.solutionCode.startsWith('KC')) return { status: false, message: '该课程的签到已结束' };
    // Repeating a sign-in still counts as success; just the message differs.
    if (lessons.has(own)) return { status: true, message: '您已签到，请勿重复操作' };
    lessons.add(own);
    return { status: true, message: '签到成功，祝您学习愉快' };
  });
};
export default college;
