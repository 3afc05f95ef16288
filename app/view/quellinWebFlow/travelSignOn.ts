import { hostAddress, setting } from '@app/services/config';
import { generalTools } from '@app/services/tools/generalTools';

/** The group's key at the travel vendor. */
const appKey = () => setting('travelAppKey', 'rqx_Lomberand');

const md5 = (text: string) => generalTools.md5fuc(text).toLowerCase();

export function ticketAddress() {
  const key = appKey();
  // The vendor expects the doubled separators.
  return `${hostAddress('TravelTicket')}/SwitchAPI/Order/Ticket?AppKey=${key}&&AppSecurity=${key}&&version=1.0`;
}

/** Proves that the sign-on comes from the group: a digest over the key, the user and the digest of the key. */
function signatureOf(logonName: string) {
  const key = appKey();
  return md5(`${key}${logonName}public${md5(key)}`);
}

const escaped = (text: string) => text.replace(/[&<>"']/g, (character) => `&#${character.charCodeAt(0)};`);

/** A page that signs the user in at the vendor and is replaced by the vendor's own. */
export function signOnPage(logonName: string, ticket: string) {
  const fields = {
    accessuserid: appKey(),
    employeeid: logonName,
    token: ticket,
    signature: signatureOf(logonName),
    appid: 'delvarine',
    initpage: 'Home',
    onerror: 'errorcode',
  };
  const inputs = Object.entries(fields).map(
    ([name, value]) => `<input type="hidden" name="${name}" value="${escaped(value)}">`,
  );
  const action = `${hostAddress('TravelSite')}/m/SingleSignOn/H5SignInfo?CtripTicketBook`;
  return `<!doctype html>
<html>
<head><meta http-equiv="Content-Type" content="application/json; charset=utf-8"></head>
<body>
<form name="fLogin" method="post" action="${escaped(action)}">${inputs.join('')}</form>
<script>document.forms.fLogin.submit();</script>
</body>
</html>`;
}
