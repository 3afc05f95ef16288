const form = document.forms[0];
form.from.value = page.today;
form.to.value = page.today;

let kind = page.kinds[0];
for (const name of page.kinds) {
  const chip = document.createElement('button');
  chip.type = 'button';
  chip.textContent = name;
  chip.onclick = () => {
    kind = name;
    markKind();
  };
  find('.chips').append(chip);
}
function markKind() {
  for (const chip of find('.chips').children) chip.className = chip.textContent === kind ? 'chosen' : '';
}
markKind();

form.onchange = () => {
  if (form.to.value < form.from.value) form.to.value = form.from.value;
  const days = (Date.parse(form.to.value) - Date.parse(form.from.value)) / 86400000 + 1;
  form.days.value = `${days} 天`;
};

const spanOf = ({ from, to }) => (from === to ? from : `${from} 至 ${to}`);

async function ask(record) {
  const reply = await fetch(page.address, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({ key: page.key, ...record }),
  });
  return reply.json();
}

find('#send').onclick = async ({ currentTarget: button }) => {
  if (!form.reportValidity() || button.disabled) return;
  button.disabled = true;
  const add = { kind, from: form.from.value, to: form.to.value, reason: form.reason.value };
  const { state, message } = await ask({ add }).catch(() => ({ message: '提交失败，请稍后重试' }));
  button.disabled = false;
  if (!state) {
    find('.answer').textContent = message;
    return;
  }
  find('#done small').textContent = `${kind} · ${spanOf(add)}，共 ${form.days.value}`;
  location.hash = '#/Submitted';
};

async function showLeaves() {
  const { data } = await ask({}).catch(() => ({}));
  if (!data) return find('.leaves').replaceChildren('加载失败，请稍后重试');
  const rows = data.filter(Boolean).map((leave) => {
    const row = document.createElement('div');
    const text = document.createElement('span');
    const undo = document.createElement('button');
    row.className = 'leave';
    text.textContent = `${leave.kind} · ${spanOf(leave)}`;
    undo.textContent = '撤销';
    undo.onclick = () => ask({ remove: leave.code }).then(showLeaves, showLeaves);
    row.append(text, undo);
    return row;
  });
  find('.leaves').replaceChildren(...(rows.length ? rows : ['暂无申请记录']));
}

function route() {
  const shown = /Submitted/.test(location.hash) ? 'done' : /Change/.test(location.hash) ? 'list' : 'form';
  for (const view of document.querySelectorAll('main')) view.classList.toggle('hidden', view.id !== shown);
  if (shown === 'list') showLeaves();
}
window.addEventListener('hashchange', route);
route();
