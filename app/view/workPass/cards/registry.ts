import { daily } from '@app/components/base';
import type { ModuleApis } from '@app/services/api';
import type { ComponentType } from 'react';

export type CardApis = ModuleApis<'main'>;

/** What the column hands to its cards. */
export interface CardProps {
  apis?: CardApis;
  /** The app behind the card is no longer there: taps only say so. */
  outDate?: boolean;
  moduleName?: string;
}

const cards = new Map<string, ComponentType<CardProps>>();

/** Makes a card known to the column under the `funName` of its catalog entry. What it shows is of today. */
export const registerCard = (funName: string, card: ComponentType<CardProps>) =>
  void cards.set(funName, daily(card));

export const cardNamed = (funName: string) => cards.get(funName);
