import './appear.css';

/**
 * `animationKeyframes` of what fades in. It comes with the first style sheet: a move that is added later has the
 * browser style the whole page anew.
 */
export const appear = 'appear';
