/*
 * Remembers in the world which ids have registered a face, and answers whether an id is among
 * them.
 */
import type { Feature, World } from '../types';

/** Whose faces the gates know. Another company's service: it sees no session. */
const known = (world: World) => world.slice('faces', () => new Set<string>());

const faceService: Feature = ({ open }) => {
  open('VoVizIz', 'GET rest/attenceInfo/hasUserRegister', ({ world, query }) => ({
    state: true,
    data: known(world).has(query.id),
  }));
  open('VoVizIz', 'POST rest/attenceInfo/registerUserFace', ({ world, body }) => {
    // A missing body turns into the text "undefined" and fails the first test, so body.id is read
    // only when there is a body.
    if (!String(body?.thumbnail).startsWith('data:image/png;base64,') || !body.id)
      return { state: false, message: '' };
    known(world).add(body.id);
    return { state: true, message: '' };
  });
};
export default faceService;
