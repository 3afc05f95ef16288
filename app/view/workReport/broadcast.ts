/** Title of the reports that tell how a sale opened. Their fields are known by their place. */
export const BROADCAST = '开盘播报';

const units = ['', '', '', '', '组', '组', '套', '套', '平米', '元/平米', '万元', '万元', '%'];

/** What follows the content of a report's field. */
export const unitOf = (title: string, place: number) => (title === BROADCAST ? (units[place] ?? '') : '');
