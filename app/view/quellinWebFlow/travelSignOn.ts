import { hostAddress } from '@app/services/config';

const escaped = (text: string) => text.replace(/[&<>"']/g, (character) => `&#${character.charCodeAt(0)};`);

/** A page that signs the user in at the vendor and is replaced by the vendor's own. */
export function signOnPage(fields: Record<string, string>) {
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
