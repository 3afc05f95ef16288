find('header').style.background = `linear-gradient(135deg, ${page.colour}, ${page.colour}b0)`;

const colourOf = ['#3e8bf0', '#2dbe8c', '#f28b30', '#8a6df1', '#12a5b8', '#e8574b'];
function make(tag, className, ...content) {
  const element = document.createElement(tag);
  element.className = className;
  element.append(...content);
  return element;
}

function rowOf({ name, note, side = '', text, picture, files: own = [] }, at) {
  const mark = make(picture ? 'img' : 'span', picture ? '' : 'mark', ...(picture ? [] : [name[0]]));
  if (picture) Object.assign(mark, { src: picture, alt: '' });
  else mark.style.background = colourOf[at % colourOf.length];
  const parts = [
    mark,
    make('span', 'words', name, make('small', '', note ?? '')),
    make('span', 'side', side),
  ];
  if (!text && !own.length) return make('div', 'row', ...parts);
  const inside = text ? [make('p', '', text)] : own.map(fileRow);
  return make('details', '', make('summary', '', ...parts), ...inside);
}

for (const { title, rows } of page.sections)
  find('main').append(make('section', 'card', make('h2', '', title), ...rows.map(rowOf)));
