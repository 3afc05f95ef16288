/*
 * Answers HR lookups from a fixed table of titles, appointments and posts, keyed by logon name,
 * together with the travel projects. Handlers about a person take the signed-in user's entry
 * through titlesOf and shape it; people without an entry get an empty one and so the handler's own
 * fallback. The city lookup depends on the query alone.
 */
import { projects } from '../travelApplication/costs';
import type { Account, Feature } from '../types';
import { ok } from '../types';

interface Titles {
  /** The second one is what the first allows somebody to be called, too. */
  professional?: [title: string, second: string];
  appointments?: string[];
  /** Project, role and the role's code. */
  posts?: [projectCode: string, role: string, roleCode: string][];
  projectGroups?: string[];
}

const titles: Record<string, Titles> = {
  guchengyuan: { professional: ['正高级经济师', ''], appointments: ['总裁', '董事'] },
  zhouyu: {
    professional: ['高级工程师', '信息系统项目管理师'],
    posts: [['PJ0571-01', '智能化', "A'"]],
  },
  linshuyao: { professional: ['经济师', ''] },
  fangweimin: {
    professional: ['高级工程师', '一级注册建造师'],
    appointments: ['杭州公司总经理', '华东区域公司副总经理'],
    posts: [
      ['PJ0571-01', '项目负责人', 'A'],
      ['PJ0571-01', '项目决策人', 'A'],
      ['PJ0571-03', '项目负责人', "A'"],
      ['PJ0571-03', '营销', 'A'],
    ],
    projectGroups: ['岚峰集团杭州项目群总经理'],
  },
};

const titlesOf = ({ logonName }: Account) => titles[logonName] ?? {};

/** What the HR services know that somebody may be called. */
export const answerTitles: Feature = ({ on }) => {
  const trips = 'OfficeSpace/BusinessTripService';
  const staff = 'ProjectPersonalConfig/CommonExterior';
  // The first title becomes the key and the second its value, even when that is empty: ['经济师', '']
  // gives { 经济师: '' }. Without titles ok receives undefined.
  on('BrantelGroupWebApi', `GET ${trips}/GetTechnicalJobTileInfo`, ({ user }) => {
    const { professional } = titlesOf(user!);
    return ok(professional && { [professional[0]]: professional[1] });
  });
  on('BrantelGroupWebApi', `GET ${trips}/GetProjectCnName`, ({ user }) =>
    ok(titlesOf(user!).projectGroups ?? []),
  );
  on('BrantelGroupWebApi', `GET ${trips}/GetProjectCityAndOrgByCode`, ({ query }) => {
    const project = projects.find(({ code }) => code === query.ProjectCode);
    return ok(
      project && { managementEntityName: `${project.cityName}公司`, projectCityName: project.cityName },
    );
  });
  // Returns the bare array without ok. The account's position stands in when no appointments are
  // listed.
  on('BrantelGroupWebApi', `GET ${staff}/GetEmployeePostionList_V2`, ({ user }) =>
    (titlesOf(user!).appointments ?? [user!.position]).map((postion) => ({ postion })),
  );
  // Role codes are compared whole after the split at commas, so A does not match A'. With
  // roleCodes=A the account with four posts gets three; without the parameter the filter drops
  // them all.
  on('BrantelGroupWebApi', `GET ${staff}/GetProjecPersonnelInof`, ({ user, query }) =>
    (titlesOf(user!).posts ?? [])
      .filter(([, , code]) => query.roleCodes?.split(',').includes(code))
      .map(([projectCode, projectRoleInfoName, projectRoleCodeInfoCode]) => ({
        projectCode,
        projectName: projects.find(({ code }) => code === projectCode)?.name,
        projectRoleInfoName,
        projectRoleCodeInfoCode,
      })),
  );
};
