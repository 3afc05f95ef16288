import { type Call, type Feature, ok, refuse } from '../types';
import { type Asset, assetsOf, type Check, tasksByTaker } from './assets';

const PATH = 'POST FixedAssetsNew/FixedAssetsCheckMoblieApi';

const ownAssets = ({ world, user }: Call) => assetsOf(world).filter(({ taker }) => taker === user!.logonName);

const tasksOf = ({ user }: Call) =>
  (tasksByTaker[user!.logonName] ?? []).map(({ name, companies }, at) => ({
    taskName: name,
    taskCode: `stock-${user!.id}-${at + 1}`,
    companyList: companies.map((companyName, id) => ({
      id,
      companyName,
      companyCode: `company-${companyName}`,
    })),
  }));

/** Where it was found counts, when that is another place than the recorded one. */
const placeOf = ({ check }: Asset, recorded: string) =>
  check?.addressIsConsistent === 2 ? check.newAddress : recorded;
const locationOf = (asset: Asset) => placeOf(asset, `${asset.building}${asset.place}`);

/** What both pages of an asset show; they name its model and its place differently. */
const recordOf = ({
  model,
  department,
  buyer,
  building,
  place,
  taker,
  check,
  checkedAs,
  ...asset
}: Asset) => ({
  ...asset,
  location: `${building}${place}`,
  procurementStaff: buyer,
  userDepartment: department,
});

function assetsByState(call: Call) {
  const { listType, pageIndex = 1, pageSize = 10 } = call.body ?? {};
  const isChecked = listType === 1;
  const assets = ownAssets(call).filter(({ check }) => !!check === isChecked);
  if (isChecked) assets.sort((a, b) => b.checkedAs! - a.checkedAs!);
  const list = assets.slice((pageIndex - 1) * pageSize, pageIndex * pageSize);
  const part = {
    list: list.map((asset) => ({
      code: asset.code,
      name: asset.assetsName,
      location: locationOf(asset),
    })),
    total: assets.length,
  };
  return ok(isChecked ? { checkedData: part } : { notCheckData: part });
}

function scannedAsset(call: Call) {
  const text = String(call.body?.scanResults ?? '').trim();
  const asset = assetsOf(call.world).find(({ assetsCode }) => assetsCode === text);
  if (!asset) return refuse('未找到该资产，请确认扫描的是资产标签');
  const { model, place, check } = asset;
  return ok({
    ...recordOf(asset),
    userType: asset.taker === call.user!.logonName ? 1 : 2,
    assetsNum: model,
    address: place,
    checkData: { isChecked: !!check, ...check },
  });
}

/** All of them or none. */
function keepChecks(call: Call) {
  const checks: (Check & { code: string })[] = call.body?.checkData ?? [];
  const own = new Map(ownAssets(call).map((asset) => [asset.code, asset]));
  if (!checks.length || checks.some(({ code }) => !own.has(code)))
    return refuse('部分资产不在您的盘点范围内');
  const isUnplaced = ({ addressIsConsistent, newAddress }: Check) => addressIsConsistent === 2 && !newAddress;
  if (checks.some(isUnplaced)) return refuse('请填写新地址');
  let last = Math.max(0, ...[...own.values()].map(({ checkedAs = 0 }) => checkedAs));
  for (const {
    code,
    inventoryStatus,
    isIdle,
    isDamage,
    noteInfo,
    addressIsConsistent,
    newAddress,
  } of checks) {
    last += 1;
    Object.assign(own.get(code)!, {
      check: { inventoryStatus, isIdle, isDamage, noteInfo, addressIsConsistent, newAddress },
      checkedAs: last,
    });
  }
  return ok();
}

const assetInventory: Feature = ({ on }) => {
  on('BrantelGroupWebApi', `${PATH}/GetDataByUser`, (call) => ok(tasksOf(call)));
  on('BrantelGroupWebApi', `${PATH}/GetDataOfCheckState`, assetsByState);
  on('BrantelGroupWebApi', `${PATH}/GetDataByScan`, scannedAsset);
  on('BrantelGroupWebApi', `${PATH}/SaveDataByOperateCheck`, keepChecks);
  on('BrantelGroupWebApi', `${PATH}/GetDataDetailByCode`, (call) => {
    const asset = ownAssets(call).find(({ code }) => code === call.body?.code);
    if (!asset) return refuse('资产信息不存在');
    return ok({
      ...recordOf(asset),
      location: locationOf(asset),
      assetsVersion: asset.model,
      storeAddress: placeOf(asset, asset.place),
    });
  });
  on('BrantelGroupWebApi', `${PATH}/SaveDataBySurplus`, (call) => {
    const { taskCode, inventoryAssets } = call.body ?? {};
    if (!tasksOf(call).some((task) => task.taskCode === taskCode)) return refuse('盘点任务不存在');
    if (!inventoryAssets?.length) return refuse('请填写盘盈资产');
    const all = call.world.slice<unknown[]>('surplusAssets', () => []);
    all.push(...inventoryAssets.map((asset: object) => ({ ...asset, taskCode, taker: call.user!.id })));
    return ok();
  });
};
export default assetInventory;
