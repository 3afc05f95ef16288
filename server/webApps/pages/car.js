const cars = [
  ['经济型', 38],
  ['舒适型', 52],
  ['商务车', 79],
];
let chosen = 0;
const goal = find('[aria-label=目的地]');
function show() {
  find('.cars').replaceChildren(
    ...cars.map(([name, price], at) => {
      const button = document.createElement('button');
      button.className = at === chosen ? 'chosen' : '';
      button.innerHTML = `${name}<small>约 ${price} 元</small>`;
      button.onclick = () => {
        chosen = at;
        show();
      };
      return button;
    }),
  );
}
show();
for (const place of document.querySelectorAll('.chips button'))
  place.onclick = () => {
    goal.value = place.textContent;
  };
const setRide = (isOn) => {
  find('#ride').classList.toggle('hidden', !isOn);
  find('.main-button').classList.toggle('hidden', isOn);
};
find('.main-button').onclick = () => {
  find('.answer').textContent = goal.value.trim() ? '' : '请先填写目的地';
  if (!goal.value.trim()) return;
  find('#ride small').textContent = `${cars[chosen][0]} · 约 4 分钟到达 · 去往${goal.value.trim()}`;
  setRide(true);
};
find('#ride .side-button').onclick = () => setRide(false);
