import { type AssetInfo, factsOf } from '../assets';
import { AssetFieldRow } from './AssetFieldRow';

/** What the books say about an asset. */
export function AssetFacts({ asset }: { asset: AssetInfo }) {
  const facts = factsOf(asset);
  return facts.map(([title, value], at) => (
    <AssetFieldRow key={title} title={title} value={value} showBottomBorder={at < facts.length - 1} />
  ));
}
