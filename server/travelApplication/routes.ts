/*
 * Answers the calls of the travel application, for trips at home and abroad. The two sorts of trip
 * share helpers and differ in what is handed to them: the papers, the city tree with its tools, or
 * the function that works out the approval. Employee codes from a request go through `peopleOf`
 * before grades are compared, so unknown ones have no say. Handing in a trip is left to
 * `applyAtHome` and `applyAbroad`. All but the two pages of rules need a sign-in, which is what
 * lets the handlers rely on `user`.
 */
import { pathOf } from '../company/organizations';
import { type Account, type Call, type Feature, ok, Reply, refuse } from '../types';
import { applyAbroad, applyAtHome } from './applications';
import { domesticApproval, overseasApproval } from './approval';
import { below, type City, domesticCities, worldCities } from './cities';
import { costCentersOf, defaultCostCenter, projects, rolesIn } from './costs';
import { gradeOf, headOf, peopleOf } from './grades';
import { rulesAbroad, rulesAtHome } from './rules';
import { domesticTools, overseasTools } from './transport';

/** Organisations in which somebody has a post beside the main one. */
const sidePosts: Record<string, string[]> = {
  guchengyuan: ['50'],
  zhouyu: ['2011'],
  fangweimin: ['20', '2011'],
};

/** From the group down; its own departments go by a name of their own. */
const businessPathOf = (id: string) =>
  pathOf(id)
    .slice(1)
    .map((each) => (each.id === '10' ? '职能中心' : each.name))
    .join('\\');

/**
 * The main post comes first with optionVal 0, the side posts follow with 1. Somebody without side
 * posts gets a list of one.
 */
const organizationsOf = ({ organizationId, logonName }: Account) =>
  [organizationId, ...(sidePosts[logonName] ?? [])].map((id, at) => ({
    value: id,
    text: businessPathOf(id),
    optionVal: at ? 1 : 0,
  }));

const typeOf = (name: string) => ({ name, value: name });
const reasonTypes = ['项目巡查', '会议培训', '商务洽谈', '参观、访问事务', '其他事务'];
const domesticPapers = ['身份证', '护照', '港澳居民来往内地通行证', '台湾居民来往大陆通行证'];
const overseasPapers = ['护照', '大陆居民往来台湾通行证', '身份证'];

/** Trips are told to the administration, and by itself to the human resources. */
const toldOf = ({ world, user }: Call) =>
  peopleOf(world, ['luoyiming', 'tianyutong'])
    .filter(({ id }) => id !== user!.id)
    .map(({ id, displayName, departmentName }) => ({ id, displayName, departmentName }));

/** New staff have no cost centre of their own yet. */
const costCenterOf = ({ query, user }: Call) =>
  user!.logonName === 'bailu' ? null : (defaultCostCenter(query.organizationID) ?? null);

/**
 * The reasons are numbered from "1" by their place in the list, so a new one belongs at the end if
 * the old codes are to keep their meaning.
 */
const initOf = (call: Call, papers: string[]) => ({
  iCostCenter: costCenterOf(call),
  userNews: toldOf(call),
  businessTripReasonTypes: reasonTypes.map((name, at) => ({ code: String(at + 1), name })),
  iDocumentTypes: papers.map(typeOf),
});

/**
 * Finds the word anywhere in the name, whatever its case. An empty or missing word matches the
 * whole list.
 */
const named = <T extends { name: string }>(list: T[], word = '') =>
  list.filter(({ name }) => name.toLowerCase().includes(word.trim().toLowerCase()));

function tools(call: Call, cities: City[], toolsOf: typeof domesticTools) {
  const { usersID, startCityCode, endCityCode } = call.body ?? {};
  // Each code is looked up in the one tree handed in, so a "W" code is not found among the
  // domestic cities and the call is refused.
  const [from, to] = [startCityCode, endCityCode].map((code) => cities.find((city) => city.code === code));
  const people = peopleOf(call.world, usersID);
  // Must come before the grades are taken: the minimum of no numbers is Infinity, which would open
  // every berth.
  if (!from || !to || !people.length) return refuse('出行人员或城市有误');
  // The lowest grade counts for the whole party: a 总裁 with 10 and a 工程师 with 5 are offered what 5
  // allows.
  return ok(toolsOf(from, to, Math.min(...people.map(gradeOf))));
}

function approval(call: Call, approvalOf: typeof overseasApproval) {
  const { creatorID, costCenterCode, employees, ProjectRole } = call.body ?? {};
  // No flow fits a trip that nobody makes.
  if (!employees?.length) return ok();
  return ok(approvalOf(call.world, { creatorID, costCenterCode, projectRole: ProjectRole }));
}

/**
 * One person who meets both conditions is enough, whoever else is in the list.
 */
const isHead = ({ world, body }: Call) =>
  peopleOf(world, body?.UserCodes).some(
    (person) => gradeOf(person) >= 6 && headOf(world, person.organizationId)?.id === person.id,
  );

const travel: Feature = ({ on, open }) => {
  // Puts the service's path between method and name: "GET GetCity" is registered as "GET
  // OfficeSpace/BusinessTripService/GetCity".
  const answer = (route: string, handler: (call: Call) => unknown) => {
    const [method, name] = route.split(' ');
    on('BrantelGroupWebApi', `${method} OfficeSpace/BusinessTripService/${name}`, handler);
  };
  answer('GET GetOrgByUserID', ({ user }) => ok(organizationsOf(user!)));
  answer('GET InlandInit', (call) => ok(initOf(call, domesticPapers)));
  answer('GET ForeignInit', (call) => ok(initOf(call, overseasPapers)));
  // A blank word is turned away here because `named` would take it as a match for all the cost
  // centres.
  answer('GET GetCostCenterByName', ({ query }) =>
    query.name?.trim()
      ? ok(named(costCentersOf(query.organizationID), query.name))
      : new Reply(400, { state: false, message: '请输入关键字' }),
  );
  // The company that runs a project stays out of the answer. Without a word all projects are
  // listed.
  answer('GET GetProject_Unit', ({ query }) =>
    ok(named(projects, query.cnName).map(({ organizationId, ...project }) => project)),
  );
  answer('GET GetUserProjectAllRole', ({ query }) => ok(rolesIn(query.projectCode)));
  // The body itself is the array of codes; the answer maps each employee's id to the grade.
  answer('POST CheckLeve', ({ world, body }) =>
    ok(Object.fromEntries(peopleOf(world, body).map((person) => [person.id, gradeOf(person)]))),
  );
  // The number sits one level deeper than usual, as data.data, since `ok` wraps the object once
  // more.
  answer('POST IsManagerOrSix', (call) => ok({ data: isHead(call) ? 1 : 0 }));
  // The text "null" asks for the top of the tree, as does leaving the parameter out.
  answer('GET GetCity', ({ query: { parentID } }) =>
    ok(below(domesticCities, parentID === 'null' ? '' : parentID)),
  );
  // Asked with the node itself, or with nothing for the parts of the world.
  answer('POST GetWorldCity', ({ body }) => ok(below(worldCities, body?.code)));
  answer('POST GetTrafficTools2018', (call) => tools(call, domesticCities, domesticTools));
  answer('POST GetTrafficToolsF', (call) => tools(call, worldCities, overseasTools));
  answer('POST GetApproval', (call) => approval(call, domesticApproval));
  answer('POST GetApprovalF', (call) => approval(call, overseasApproval));
  answer('POST StartProcessByManuelMobile', applyAtHome);
  answer('POST StartProcessByManuelMobileF', applyAbroad);
  open('TraveRuleWeb', 'GET travelApplicationDesc.html', rulesAtHome);
  open('TraveRuleWeb', 'GET travelApplicationDesc_Overseas.html', rulesAbroad);
};
export default travel;
