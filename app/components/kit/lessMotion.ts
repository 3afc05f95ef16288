/** The phone is set to move less: what would slide or grow fades or is there at once. */
export const lessMotion = () => matchMedia('(prefers-reduced-motion: reduce)').matches;
