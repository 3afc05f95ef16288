/** 2024年03月5日 08:52 */
export function longTime(at: Date) {
  const two = (value: number) => String(value).padStart(2, '0');
  const day = `${at.getFullYear()}年${two(at.getMonth() + 1)}月${at.getDate()}日`;
  return `${day} ${two(at.getHours())}:${two(at.getMinutes())}`;
}

/** From four in the morning to noon people come, otherwise they go. */
export const isComing = (at: Date) => at.getHours() >= 4 && at.getHours() < 12;
