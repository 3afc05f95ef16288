const reports = [
  ['投委会', '场', [6, 9, 7, 12, 10, 14]],
  ['贷款', '亿元', [32, 28, 41, 38, 52, 47]],
  ['投资比例', '%', [44, 48, 51, 47, 55, 58]],
  ['管理规模', '亿元', [310, 322, 338, 351, 367, 384]],
];

const data = page.given;
find('#reader').textContent = data.token ? '已登录' : '未登录';
if (data.params?.title) find('h1').textContent = data.params.title;

function show(at) {
  const [name, unit, months] = reports[at];
  const last = months.length - 1;
  [...find('.chips').children].forEach((chip, index) => {
    chip.className = index === at ? 'chosen' : '';
  });
  find('#heading').textContent = `${name}（${unit}）`;
  find('#total').textContent = `${months[last]} ${unit}`;
  const change = Math.round((months[last] / months[last - 1] - 1) * 100);
  find('#change').textContent = `${change > 0 ? '+' : ''}${change}%`;
  const bars = months.map((value, month) => {
    const bar = document.createElement('div');
    const column = document.createElement('i');
    column.style.height = `${(value / Math.max(...months)) * 130}px`;
    bar.append(String(value), column, page.months[month]);
    return bar;
  });
  find('.bars').replaceChildren(...bars);
}
reports.forEach(([name], at) => {
  const chip = document.createElement('button');
  chip.textContent = name;
  chip.onclick = () => show(at);
  find('.chips').append(chip);
});
show(Math.min(Number(data.tabIndex) || 0, reports.length - 1));
