import type { ScannedAsset } from '../assets';
import { OneAssetPage } from './OneAssetPage';
import { RunPage, type RunParams } from './RunPage';

type DetailParams = Omit<RunParams, 'data'> & { data: ScannedAsset | ScannedAsset[] };

/** Scanned assets to count: one by itself, or all of a run. */
export const AssetDetailPage = ({ data, ...params }: DetailParams) =>
  Array.isArray(data) ? <RunPage {...params} data={data} /> : <OneAssetPage {...params} data={data} />;
