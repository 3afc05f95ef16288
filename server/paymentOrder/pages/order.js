const button = find('#send');
const state = find('.state');
// A paid order is only looked at.
button.hidden = Boolean(page.state);

button.onclick = async () => {
  button.disabled = true;
  const reply = await fetch(page.address, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({ key: page.key }),
  })
    .then((answer) => answer.json())
    .catch(() => ({ message: '发送失败，请稍后重试' }));
  if (reply.state) {
    button.textContent = '已发送';
    app.send({ type: 'close' });
  } else {
    button.disabled = false;
    state.textContent = reply.message;
  }
};
