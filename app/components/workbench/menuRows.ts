import { Images, type Picture } from '@app/components/images';
import type { UserInfo } from '@app/services/session/types';
import type { Strings } from '@app/services/strings';

export interface MenuRow {
  text: string;
  icon: Picture;
  onPress: () => void;
}

interface MenuActions {
  open(scene: string, params?: Record<string, any>): void;
  callService(): void;
  showUsage(): void;
}

/** The rows of the side menu, in their two groups. Who has no card or invoice yet begins with making one. */
export function menuRows(
  texts: Strings['TabMine'],
  user: UserInfo,
  { open, callService, showUsage }: MenuActions,
): MenuRow[][] {
  const { myCard, myInvoice, addInvoice, myCollection } = texts;
  return [
    [
      {
        icon: Images.nameCard,
        text: myCard,
        onPress: () =>
          open(user.businessCardCount > 0 ? 'businessCardDetail' : 'businessCardEdit', { title: myCard }),
      },
      {
        icon: Images.moneyCard,
        text: myInvoice,
        onPress: () =>
          user.invoiceCount > 0
            ? open('invoiceList', { title: myInvoice })
            : open('invoiceEdit', { title: addInvoice, thisPageName: 'profilePage' }),
      },
      {
        icon: Images.ic_myCollection,
        text: myCollection,
        onPress: () => (user.isEip ? open('eipCollection') : open('collection', { title: myCollection })),
      },
      { icon: Images.mySport_icon, text: '我的运动', onPress: () => open('mainSportPage') },
    ],
    [
      {
        icon: Images.advice,
        text: texts.feedBack,
        onPress: () => open('feedBackIndex', { FeedBackType: 'logined' }),
      },
      {
        icon: Images.commonProblem,
        text: texts.commonProblem,
        onPress: () => open('commonProblem', { CommonProblem: 'logined' }),
      },
      { icon: Images.onlineService, text: texts.onLineService, onPress: callService },
      { icon: Images.ic_version, text: texts.handbook, onPress: () => open('userManual') },
      { icon: Images.ic_useWeekly, text: texts.useWeekly, onPress: showUsage },
      { icon: Images.ic_set, text: texts.set, onPress: () => open('about') },
    ],
  ];
}
