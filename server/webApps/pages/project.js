const { id } = page.given.params ?? {};
const shown = page.projects.filter((project) => page.isList || project.id === id);
if (!page.isList && shown[0]) find('h1').textContent = shown[0].step;

for (const { name, step, state, place, sum } of shown) {
  const card = document.createElement('section');
  const heading = document.createElement('h2');
  const facts = document.createElement('dl');
  card.className = 'card';
  heading.textContent = name;
  for (const [label, text] of Object.entries({ 阶段: step, 状态: state, 所在地: place, 投资额: sum })) {
    const term = document.createElement('dt');
    const value = document.createElement('dd');
    term.textContent = label;
    value.textContent = text;
    facts.append(term, value);
  }
  card.append(heading, facts);
  find('#projects').append(card);
}
