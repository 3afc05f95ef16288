import { CovidManagementApi } from '@app/services/api/CovidManagementApi';
import { config } from '@app/services/config';
import { globals } from '@app/services/globals';
import { launchMini } from '@app/services/miniProgram/launchMini';
import { services } from '@app/services/registry';
import { ask, Refusal } from '@app/services/request/ask';
import { rememberPage } from '@app/services/router/rememberPage';
import { permissionStrings, trackEventNames } from '@app/services/strings';

declare module '@app/services/globals' {
  interface Globals {
    /** What the user may do in the employee-health pages. */
    covidAuthorizationData?: any;
  }
}

const { noAuthority, permissionFail } = permissionStrings;

/** Opens the employee-health pages for those who may use them; `page` names one in the mini program. */
export async function openEmployeeHealth(page?: string) {
  const isHere = rememberPage();
  try {
    const data = await ask({ url: CovidManagementApi.getPerson });
    if (data?.isOpen) throw new Refusal(noAuthority);
    globals.covidAuthorizationData = data;
    if (!isHere()) return;
    launchMini(
      config.miniProgramID.employeeHealth,
      { ...services.miniProgramAuth.getMiniprogramHeader(), ...(page && { notQuery: { page } }) },
      trackEventNames.Track_CovidQuestionnaire,
    );
  } catch (problem) {
    if (problem instanceof Refusal) globals.publicToast.showMessage(problem.textOr(permissionFail));
  }
}
