import { appConstants } from '@app/services/config';
import { launchMini } from '@app/services/miniProgram/launchMini';
import { services } from '@app/services/registry';
import { trackEventNames } from '@app/services/strings';

/** Starts the mini program of the conferences, on the page of one when a record is given. */
export function openConferences(record?: object) {
  const header = services.miniProgramAuth.getMiniprogramHeader();
  const page = record && `/apps/conference/pages/conferenceDetail?data=${JSON.stringify(record)}`;
  launchMini(
    appConstants.miniProgramID.metting,
    { ...header, ...(page && { notQuery: { page } }) },
    trackEventNames.Track_NewConference,
  );
}
