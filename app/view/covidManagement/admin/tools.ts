import { flags } from '../records';

/** The template that a tool is opened for: the group's own, that of its creator, or the user's. */
export interface ToolParams {
  companyTemplate?: boolean;
  creator?: string;
}

export const templateIn = ({ companyTemplate, creator }: ToolParams) => ({
  flag: companyTemplate ? flags.group : flags.custom,
  ...(creator && { creator }),
});
