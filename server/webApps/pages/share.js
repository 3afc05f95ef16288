const offices = [
  ['滨江中心 A 座', '上海 · 黄浦', 1280, 8.6, '30%'],
  ['岚峰国际大厦', '北京 · 朝阳', 860, 9.8, '52%'],
  ['钱塘云谷 3 号楼', '杭州 · 滨江', 2140, 4.2, '75%'],
  ['星湖广场', '苏州 · 工业园区', 960, 3.5, '4%'],
];
function show(word) {
  const cards = offices
    .filter(([name, place]) => (name + place).includes(word))
    .map(([name, place, area, price, view]) => {
      const card = document.createElement('section');
      card.className = 'card office';
      card.innerHTML = '<i></i><p><b></b><br><small></small><br><strong></strong></p>';
      card.querySelector('i').style.background = `url(${page.picture}) ${view} 50% / auto 100%`;
      card.querySelector('b').textContent = name;
      card.querySelector('small').textContent = `${place} · 可租 ${area} ㎡`;
      card.querySelector('strong').textContent = `${price.toFixed(1)} 元/㎡/天`;
      return card;
    });
  find('#offices').replaceChildren(...cards);
}
find('.search').oninput = ({ target }) => show(target.value.trim());
show('');
