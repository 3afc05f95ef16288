for (const button of document.querySelectorAll('[data-action]'))
  button.onclick = () => window.postMessage(JSON.stringify({ action: Number(button.dataset.action) }));

document.addEventListener('message', ({ data }) => {
  const found = JSON.parse(data);
  find('#result').textContent = found?.codeString
    ? `发票代码 ${found.codeString}`
    : found?.fileDatas
      ? `已上传 ${found.fileDatas.length} 张发票`
      : '未能识别，请重试';
});
