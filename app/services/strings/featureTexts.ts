import { type BaseTexts, takeFeatureTexts } from '.';
import { addressBook } from './addressBook';
import { ballot } from './ballot';
import { businessCard } from './businessCard';
import { complainManage } from './complainManage';
import { customerResearchStrings } from './customerResearchStrings';
import { deliveryCheckRoom } from './deliveryCheckRoom';
import { meetingRoom } from './meetingRoom';
import { newConference } from './newConference';
import { numerals } from './numerals';
import { sealApplication } from './sealApplication';
import { sign } from './sign';
import { tabMine } from './tabMine';

/** Texts that read differently on a phone set to English. */
const english = {
  sealApplication: {
    fetchApprovalCollectionError: '获取审批流程发生错误!',
    sealCheckOutString: '印章外借申请',
  },
  complainManage: { CMHome: '投诉主页' },
};

/** Texts that no screen before the main tabs needs. */
export const featureTexts = (base: BaseTexts, isEnglish: boolean) => ({
  ...customerResearchStrings,
  BusinessCard: { ...base, ...businessCard },
  AddressBook: { ...base, ...addressBook },
  TabMine: { ...base, ...tabMine },
  Sign: { ...base, ...sign },
  MeetingRoom: meetingRoom,
  Ballot: { ...base, ...ballot },
  SealApplication: { ...base, ...sealApplication, ...(isEnglish && english.sealApplication) },
  NewConference: newConference,
  DeliveryCheckRoom: { ...base, ...deliveryCheckRoom },
  LogisticsRealEstate: { ...base, ...numerals },
  ComplainManage: { ...base, ...complainManage, ...(isEnglish && english.complainManage) },
});

takeFeatureTexts(featureTexts);
