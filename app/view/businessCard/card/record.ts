import { Images, type Picture } from '@app/components/images';
import { BusinessCardApi } from '@app/services/api/BusinessCardApi';
import { setting } from '@app/services/config';
import { globals } from '@app/services/globals';
import { ask } from '@app/services/request/ask';

/** A card as the server keeps it. What else it holds goes back unchanged. */
export interface BusinessCardRecord {
  /** Empty until the server has it. */
  code?: string;
  logoKey?: string;
  name?: string;
  position?: string;
  company?: string;
  email?: string;
  mobile?: string;
  address?: readonly string[];
  phone?: readonly string[];
  /** Business organisation, from the top down, with a backslash between its parts. */
  owinBussiness?: string;
  profession_Name?: string;
  profession_OutName?: string;
  appoint_Name?: string;
  appoint_OutName?: string;
  project_Name?: string;
  project_Role?: string;
  project_Rank?: string;
  project_OutName?: string;
  projectFlockName?: string;
  /** There when the card may be shared. */
  shareUrl?: string;
  /** Picture of a code that the server has made. */
  qrCodeUrl?: string;
}

interface CardStyle {
  logoKey: string;
  label: string;
  logo: Picture;
  /** Along the lower edge of the card. */
  footer: Picture;
}

/** In the order in which they are offered. */
export const cardStyles: readonly CardStyle[] = [
  { logoKey: 'group', label: '集团', logo: Images.icon_group, footer: Images.icon_groupCard6 },
  { logoKey: 'land', label: '地产', logo: Images.icon_land, footer: Images.icon_groupLand },
  { logoKey: 'business', label: '商业', logo: Images.icon_business, footer: Images.icon_groupBusiness },
  { logoKey: 'server', label: '服务', logo: Images.icon_server, footer: Images.icon_groupServer },
  { logoKey: 'capital', label: '资本', logo: Images.icon_capital, footer: Images.icon_groupCapital },
];

/** Older cards have a style of their own, `build`, which has become that of the group. */
export const styleOf = ({ logoKey }: BusinessCardRecord) =>
  cardStyles.find((style) => style.logoKey === logoKey) ?? cardStyles[0];

/** What a card begins with: what is known of the user. */
export function newCard(): BusinessCardRecord {
  const { displayName = '', position = '', e_Mail = '', mp } = globals.userInfo ?? {};
  const mobile = String(mp ?? '');
  return {
    code: '',
    logoKey: 'group',
    name: displayName,
    position,
    company: setting('cardDefaultCompany', '岚峰集团股份有限公司'),
    email: e_Mail,
    // Without the code of the country.
    mobile: mobile.startsWith('+') ? mobile.slice(3) : mobile,
    address: [setting('cardDefaultAddress', '杭州市钱江新城市民街98号')].filter(Boolean),
    phone: [],
  };
}

/** The user's card, from an address that no cache answers; undefined when there is none. */
export async function fetchCard(): Promise<BusinessCardRecord | undefined> {
  const cards = await ask<BusinessCardRecord[]>({ url: `${BusinessCardApi.getCardDetail}?t=${Date.now()}` });
  return cards?.[0];
}
