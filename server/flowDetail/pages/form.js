const toolbar = 'platform:workflow:toolbar:';
const canDecide = page.action !== '';

find('dl').append(
  ...page.fields.flatMap(({ label, value }) => {
    const [name, text] = [document.createElement('dt'), document.createElement('dd')];
    name.textContent = label;
    text.textContent = value;
    return [name, text];
  }),
);
function addStep({ name, text, time, waits }) {
  const step = document.createElement('div');
  const small = document.createElement('small');
  step.className = waits ? 'step waits' : 'step';
  small.textContent = time;
  step.append(`${name}　${text}`, document.createElement('br'), small);
  find('.steps').append(step);
}
page.steps.forEach(addStep);

const own = find('.own');
const opinion = find('textarea');
own.textContent = page.action;
own.classList.toggle('hidden', !canDecide);
find('.decision').classList.toggle('hidden', page.action !== '提交');

let sending;
async function finish() {
  const reply = await fetch(page.address, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({ key: page.key, task: page.task, opinion: opinion.value || '同意' }),
    signal: AbortSignal.timeout(10_000),
  })
    .then((answer) => answer.json())
    .catch(() => ({ message: '提交失败，请稍后重试' }));
  const problem = find('.problem');
  problem.textContent = reply.state ? '' : reply.message;
  if (!reply.state) {
    problem.scrollIntoView({ block: 'center', behavior: 'smooth' });
    throw new Error(reply.message);
  }
  own.classList.add('hidden');
  find('.decision').classList.add('hidden');
  // The next flow takes the place of this one: whoever decides sees first that it has been done.
  find('.done').textContent = page.action === '提交' ? '已提交' : page.action;
  find('.done').classList.remove('hidden');
  await new Promise((seen) => setTimeout(seen, 700));
}
// Two presses decide once.
const decide = () => (sending ??= finish().finally(() => (sending = undefined)));

own.onclick = () =>
  decide().then(
    () => app.send({ name: `${toolbar}closeCurrentForm` }),
    () => {},
  );
find('.rules').onclick = () => app.send({ type: 'attachment', url: page.rules, title: '相关制度' });
find('.preview').onclick = () => app.send({ name: 'platform:material:preview', data: page.sheet });

const showAnswer = app.onMessage;
app.onMessage = (message) => {
  if (message.name === 'platform:process:toolbar:trigger:MoveTo') return decide();
  const asked = message.originalArgs?.name ?? '';
  if (asked === `${toolbar}buttonLinking`) own.classList.toggle('hidden', message.result.hide === true);
  else if (asked.startsWith('platform:material:')) showAnswer(message);
};

if (canDecide) app.send({ name: `${toolbar}buttonLinking`, data: { actionName: 'MoveTo' } });
if (page.service) app.send({ name: 'platform:customer:configqiyu', data: page.service });
else app.send({ name: 'platform:rightNavigator:customers', data: page.helpers });
