/* What the group's web apps share: the way to the app around them, and a list of attachments. */
const app = window.webViewBridge ?? { send() {} };
const find = (selector) => document.querySelector(selector);

const colours = { pdf: '#f0524f', docx: '#3b82f6', xlsx: '#22a565', jpg: '#f59e0b', svg: '#f59e0b' };

function fileRow(file) {
  const row = document.createElement('button');
  const ending = file.fileName.split('.').pop();
  const icon = document.createElement('i');
  const name = document.createElement('span');
  row.className = 'file';
  icon.style.background = colours[ending] ?? '#868b94';
  icon.textContent = ending;
  name.textContent = file.fileName;
  row.append(icon, name);
  row.onclick = () => app.send({ name: 'platform:material:download', data: file });
  return row;
}

const files = find('.files');
for (const file of page.files ?? []) files?.append(fileRow(file));

// <button data-send='{"type":"pop"}'>
document.addEventListener('click', ({ target }) => {
  const button = target.closest('[data-send]');
  if (button) app.send(JSON.parse(button.dataset.send));
});

// <button data-post='{"type":"pop"}'>, for the pages of the capital projects.
document.addEventListener('click', ({ target }) => {
  const button = target.closest('[data-post]');
  if (button) window.postMessage(button.dataset.post);
});

/** Who opened the page, and for what: a record in the address, behind the "#" or before it. */
function readGiven() {
  try {
    return JSON.parse(decodeURIComponent(/[?&]data=([^&]*)/.exec(location.href)[1]));
  } catch {
    return {};
  }
}
page.given = readGiven();

app.onMessage = (reply) => {
  const answer = find('.answer');
  if (!answer || reply.name !== 'webView.send.over') return;
  answer.textContent = reply.isSuccess ? '已在移动办公中打开' : reply.error;
};
