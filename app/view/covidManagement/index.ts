import { CovidManagementApi } from '@app/services/api/CovidManagementApi';
import { config } from '@app/services/config';
import { globals } from '@app/services/globals';
import { launchMini } from '@app/services/miniProgram/launchMini';
import { services } from '@app/services/registry';
import { businessReply } from '@app/services/request/businessReply';
import { permissionStrings, trackEventNames } from '@app/services/strings';

declare module '@app/services/globals' {
  interface Globals {
    /** What the user may do in the employee-health pages. */
    covidAuthorizationData?: any;
  }
}

const toast = (text: string) => globals.publicToast.showMessage(text);

/** Opens the employee-health pages for those who may use them; `page` names one in the mini program. */
export function openEmployeeHealth(page?: string) {
  const launch = (data: any) => {
    if (data?.isOpen) return toast(permissionStrings.noAuthority);
    globals.covidAuthorizationData = data;
    launchMini(
      config.miniProgramID.employeeHealth,
      { ...services.miniProgramAuth.getMiniprogramHeader(), ...(page && { notQuery: { page } }) },
      trackEventNames.Track_CovidQuestionnaire,
    );
  };
  services.requestUtils.get({
    url: CovidManagementApi.getPerson,
    success: businessReply({
      accepted: launch,
      refused: (text) => toast(text ?? permissionStrings.permissionFail),
    }),
    error: () => toast(permissionStrings.permissionFail),
  });
}
