import type { TestProject } from 'vitest/node';
import { serve } from '../../scripts/serve.mjs';

declare module 'vitest' {
  interface ProvidedContext {
    /** Origin of the built app with its stand-in servers. */
    address: string;
  }
}

export default async function setup(project: TestProject) {
  const { address, stop } = await serve();
  project.provide('address', address);
  return stop;
}
