import { NOT_LOADED } from '@app/services/sceneRouter';
import { toastHelper } from '@app/services/toast';
import { renewApp } from './installed';

let failures = 0;

/**
 * Code of the phone's own pages, which comes when the first of them opens. That it did not come is told here: those who
 * open a page take its failure for a user who went back.
 */
export const latePart =
  <Part>(load: () => Promise<Part>) =>
  async (): Promise<Part> => {
    try {
      return await load();
    } catch (cause) {
      toastHelper.showMessage(NOT_LOADED);
      failures += 1;
      // The server may have another build by now, without this one's files.
      if (failures > 1) void renewApp();
      throw new Error(NOT_LOADED, { cause });
    }
  };
