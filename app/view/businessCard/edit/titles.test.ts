import { withoutNulls } from '@app/services/request/values';
import { expect, test } from 'vitest';
import {
  type CardForm,
  cardOf,
  formOf,
  groupProjects,
  isUnderTitleRule,
  professionalIn,
  projectChosen,
  proposedTitles,
  titlesAfter,
} from './titles';

test.each([
  ['职能中心\\信息技术中心', 'group', true],
  ['华东区域公司\\财务管理中心', 'land', true],
  ['华东区域公司\\职能中心其他', 'land', true],
  ['华东区域公司\\杭州公司', 'group', false],
  ['职能中心', 'server', false],
  ['职能中心', 'capital', false],
  [undefined, 'group', false],
])('the title of %s on a card of %s is prescribed: %s', (owinBussiness, logoKey, isRuled) => {
  expect(isUnderTitleRule({ owinBussiness, logoKey })).toBe(isRuled);
});

test.each([
  [{ 高级工程师: '一级建造师' }, ['高级工程师', '一级建造师']],
  [{ 高级工程师: null }, ['高级工程师']],
  [null, []],
])('the HR service answers %o: somebody may be called %o', (answer, titles) => {
  expect(professionalIn(withoutNulls(answer) ?? undefined)).toEqual(titles);
});

const post = (name: string, role: string, roleCode: string) => ({
  ...{ projectName: name, projectCode: `${name}码` },
  ...{ projectRoleInfoName: role, projectRoleCodeInfoCode: roleCode },
});

/** The second project is unknown when it is first asked for. */
const threeProjects = () => {
  const asked: string[] = [];
  const details = async (code: string) => {
    asked.push(code);
    const isLate = code === '云麓码' && asked.filter((each) => each === code).length < 2;
    return isLate ? undefined : { managementEntityName: '杭州公司', projectCityName: '杭州' };
  };
  const posts = [
    post('云麓', '营销', 'A'),
    post('望潮项目', '项目负责人', 'A'),
    post('望潮项目', '项目决策人', 'A'),
    post('望潮项目', '工程', "A'"),
    post('云麓', '项目负责人', "A'"),
  ];
  return { asked, groups: groupProjects(posts, details) };
};

test('posts are grouped by project, whose company is asked for until it is known', async () => {
  const { asked, groups } = threeProjects();
  const found = (await groups).map(({ name, city, list }) => [
    name,
    city,
    list.map(({ value, children }) => [value, children.map((grade) => grade.value).join()]),
  ]);
  expect(found).toEqual([
    [
      '云麓',
      '杭州',
      [
        ['营销', '经理,总监'],
        ['项目负责人', '项目副总经理'],
      ],
    ],
    [
      '望潮项目',
      '杭州',
      [
        [
          '项目负责人',
          '杭州项目群副总经理,杭州公司副总经理,杭州项目群总经理助理,杭州公司总经理助理,项目总经理',
        ],
        ['工程', '副经理,副总监'],
      ],
    ],
  ]);
  expect(asked).toEqual(['云麓码', '望潮项目码', '云麓码']);
});

test.each([
  [{ project_Rank: '项目总经理' }, '岚峰集团杭州公司望潮项目总经理'],
  [{ project_Rank: '杭州公司副总经理' }, '岚峰集团杭州公司杭州公司副总经理'],
  [{ project_Role: '工程' }, '岚峰集团杭州公司望潮项目工程副经理'],
  [{ project_Name: '云麓' }, '岚峰集团杭州公司云麓营销经理'],
])('the choice of %o makes somebody %s', async (chosen, wording) => {
  const projects = await threeProjects().groups;
  const card = { project_Name: '望潮项目', project_Role: '项目负责人', project_Rank: '项目总经理' };
  expect(projectChosen(card, projects, chosen).project_OutName).toBe(wording);
});

const form = (card: Partial<CardForm>) => ({ ...formOf({ logoKey: 'group' }), ...card });

test('a card gets what it lacks, with the role that somebody has in the project it names', async () => {
  const choices = {
    professionalTitles: ['高工'],
    appointTitles: ['总监'],
    projectGroupTitles: ['群总'],
    projects: await threeProjects().groups,
  };
  const owinBussiness = '职能中心\\财务';
  const stored = { owinBussiness, appoint_Name: '旧职', project_Name: '望潮项目', project_Role: '' };
  expect(proposedTitles(stored, choices)).toEqual({
    ...{ profession_Name: '高工', profession_OutName: '岚峰集团财务高工', projectFlockName: '群总' },
    ...{ project_Name: '望潮项目', project_Role: '项目负责人', project_Rank: '杭州项目群副总经理' },
    project_OutName: '岚峰集团财务望潮项目项目负责人杭州项目群副总经理',
  });
});

test('another organisation asks for the title again, another style words it anew', () => {
  const before = form({ owinBussiness: '职能中心\\财务', profession_Name: '高工' });
  const moved = { ...before, owinBussiness: '华东\\杭州', isOpenProfessionalTitles: true };
  expect(titlesAfter(before, moved, { professionalTitles: ['高工'] })).toEqual({
    profession_Name: '高工',
    profession_OutName: '岚峰集团杭州高工',
    isOpenProfessionalTitles: false,
  });
  const written = { ...before, logoKey: 'server', profession_OutName: '自由职业' };
  const back = { ...written, logoKey: 'land' };
  expect(titlesAfter(written, back, { professionalTitles: ['高工'] })).toMatchObject({
    profession_OutName: '岚峰集团财务高工',
  });
  expect(titlesAfter(written, back, {})).toEqual({ isOpenProfessionalTitles: false });
  expect(titlesAfter(before, written, {})).toEqual({});
  // The titles are still on their way.
  expect(titlesAfter(before, { ...before, logoKey: 'land' }, {})).toEqual({});
  const named = { ...written, profession_OutName: '岚峰集团财务高工' };
  expect(titlesAfter(named, { ...named, logoKey: 'land' }, {})).toEqual({});
});

test('titles that are switched off are not sent, those of a hidden section are', () => {
  const stored = { profession_Name: '高工', profession_OutName: '岚峰高工', appoint_OutName: '岚峰总监' };
  expect(cardOf({ ...formOf(stored), isOpenProfessionalTitles: false })).toEqual({
    ...{ profession_Name: '', profession_OutName: '', appoint_OutName: '岚峰总监', projectFlockName: '' },
    ...{ project_Name: '', project_Role: '', project_Rank: '', project_OutName: '' },
  });
});
