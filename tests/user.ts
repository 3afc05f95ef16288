import { expect } from 'vitest';
import { page } from 'vitest/browser';

/** Of several things with the same text the last one, which lies on top. */
const onTop = (text: string | RegExp) => page.getByText(text, { exact: true }).last();

/** What a user sees and presses, by the whole text. */
export const sees = (text: string | RegExp) => expect.element(onTop(text)).toBeVisible();
export const press = (text: string | RegExp) => onTop(text).click();
