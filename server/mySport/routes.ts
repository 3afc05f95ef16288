import { type Feature, ok } from '../types';

const sport: Feature = (routes) => {
  routes.on('TROfficeApi', 'POST Sport/ImpUserSportSteps', ({ world, body }) => {
    world
      .slice('steps', () => new Map<string, number>())
      .set(`${body.UserId}/${body.SportDate}`, Number(body.Steps));
    return ok();
  });
};
export default sport;
