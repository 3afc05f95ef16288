/*
 * Merges six modules of drawings into one table; for a name used twice, the later module wins.
 */
import cards from './cards.mjs';
import greetings from './greetings.mjs';
import grounds from './grounds.mjs';
import manual from './manual.mjs';
import scenes from './scenes.mjs';
import small from './small.mjs';

export const drawings = { ...cards, ...greetings, ...grounds, ...manual, ...scenes, ...small };
