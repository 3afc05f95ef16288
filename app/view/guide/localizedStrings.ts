import { host } from '@app/services/native/host';
import { commonStrings } from '@app/services/strings/common';

const { delvarineCircle, delvarineContact, ...commonStringsEn } = commonStrings;

/** Common texts of the shell, for the phone's language as it was at the start. */
export const localizedStrings: Partial<typeof commonStrings> = {
  ...(/en/i.test(host.AppDeviceInfo.DeviceLocale) ? commonStringsEn : commonStrings),
};
