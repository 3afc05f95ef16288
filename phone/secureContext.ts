let told = false;

/** Some parts of a phone exist only over HTTPS (or on this machine itself). Says so once, and fails the call. */
export function needSecureContext(purpose: string) {
  if (window.isSecureContext) return;
  const text = `${purpose}需要安全连接，请通过 HTTPS 地址打开本应用。`;
  const notice = { title: '需要安全连接', text, buttons: ['知道了'], isForAnybody: true };
  if (!told) void import('./systemDialog').then(({ askUser }) => askUser(notice));
  told = true;
  throw Object.assign(new Error(text), { code: 'insecure' });
}
