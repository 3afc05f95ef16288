/**
 * Runs the form behind a shared link: shows the form or the notice that it is over, by
 * page.isOpen, then posts the entries and shows the outcome.
 */
const form = document.forms[0];
const show = (name) => {
  for (const part of document.querySelectorAll('main')) part.classList.toggle('hidden', part.id !== name);
};
show(page.isOpen ? 'form' : 'over');

find('#send').onclick = async () => {
  if (!form.reportValidity()) return;
  const { guid, customerCode, saveUrl } = page;
  // What was left empty says nothing about a customer who is known already.
  const written = [...new FormData(form)].filter(([, value]) => value);
  const body = JSON.stringify({ ...Object.fromEntries(written), guid, customerCode });
  const headers = { 'content-type': 'application/json' };
  // A failed request becomes a reply without state, so it ends as a message too.
  const reply = await fetch(saveUrl, { method: 'POST', headers, body })
    .then((answer) => answer.json())
    .catch(() => ({ message: '网络异常，请稍后再试' }));
  if (reply.state) show('done');
  else find('.problem').textContent = reply.message;
};
