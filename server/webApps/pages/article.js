/* What is shared from the app is named behind the "#": an invitation to a discussion group, or else this article. */
const invitation = /^#\/discussByGroup\?data=(.*)/.exec(location.hash)?.[1];

function element(tag, text, ...children) {
  const made = document.createElement(tag);
  if (text) made.textContent = text;
  made.append(...children);
  return made;
}

function card(title, ...children) {
  const made = element('section', '', element('h2', title), ...children);
  made.className = 'card';
  return made;
}

const time = (text) => text.slice(0, 16).replace(/^\d+-0?(\d+)-0?(\d+)/, '$1月$2日');

function drawGroup({ title, beginDate, endDate, addreddRemark, persons, peopleRemark }) {
  const people = element('div');
  people.className = 'chips';
  people.append(
    ...(persons ?? []).map(({ title: name }) => {
      const person = element('button', name);
      person.disabled = true;
      return person;
    }),
  );
  document.body.append(
    card(
      title,
      element('p', `${time(beginDate)} 至 ${time(endDate).split(' ').at(-1)}`),
      element('p', addreddRemark),
    ),
    card('参会人员', people),
    card('会议须知', element('p', peopleRemark)),
  );
}

async function showInvitation({ url, id, userId }) {
  document.title = '分组讨论会议邀请';
  document.body.replaceChildren(element('h1', document.title));
  document.body.style.background = '#f5f6f7';
  document.querySelector('h1').style.margin = '4px 4px 12px';
  const reply = await fetch(`${url}?${new URLSearchParams({ tid: id, userId })}`);
  const { state, data, message } = await reply.json();
  if (state) drawGroup(data);
  else document.body.append(element('p', message));
}

if (invitation) {
  showInvitation(JSON.parse(decodeURIComponent(invitation))).catch(() => {
    document.body.append(element('p', '暂时无法打开邀请，请稍后再试。'));
  });
}
