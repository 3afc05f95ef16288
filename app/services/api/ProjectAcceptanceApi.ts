import { bases } from './bases';

const { ProjectAcceptance } = bases;

export const ProjectAcceptanceApi = {
  projectAcceptanceURL: ProjectAcceptance,
} as const;
