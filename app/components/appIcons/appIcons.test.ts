import { expect, test } from 'vitest';
import { appIconKeys, getAppIcon } from '.';

test.each([
  [{ appKey: 'learn' }, 'commonWork/learn.png'],
  [{ appKey: 'vacation' }, 'commonWork/applyingLeaves.png'],
  [{ appKey: 'logisticsIndex' }, 'commonWork/ic_busCard_workPlat.png'],
  [{ appKey: 'landpartner' }, 'commonWork/clientManageHome.png'],
  [{ appKey: 'realEstateGravint' }, 'commonWork/zhiye_delvarine_icon.jpg'],
  [{ appKey: 'networkdisk' }, 'common/networkdisk.png'],
  [{ appKey: 'learn', name: '产品库' }, 'commonWork/productLibrary.png'],
  [{ appKey: 'unheardOf', name: '产品库' }, 'commonWork/productLibrary.png'],
  [{ appKey: 'Ballot' }, undefined],
  [{ name: '产品' }, undefined],
])('%o has the picture %s', (item, file) => {
  expect(getAppIcon(item)?.uri).toBe(file && `/images/${file}`);
});

test('64 apps share 58 pictures', () => {
  expect(appIconKeys).toHaveLength(64);
  expect(new Set(appIconKeys.map((appKey) => getAppIcon({ appKey })?.uri)).size).toBe(58);
});
