import cards from './cards.mjs';
import greetings from './greetings.mjs';
import grounds from './grounds.mjs';
import scenes from './scenes.mjs';
import small from './small.mjs';

export const drawings = { ...cards, ...greetings, ...grounds, ...scenes, ...small };
