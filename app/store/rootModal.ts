import { globals } from '@app/services/globals';
import type { ComponentType, RefObject } from 'react';

interface ModalEntry {
  modal?: ComponentType<any>;
  ref?: RefObject<any>;
  data?: Record<string, any>;
  /** 1 counts as shown: it alternates with true so that a second show is drawn again. */
  isShow: boolean | 1;
}

interface ShowModalAction {
  type: 'addModal' | 'showModal' | 'closeAllModal' | 'toMainPage' | 'logout';
  name?: string;
  modalName?: string;
  modal?: ComponentType<any>;
  ref?: RefObject<any>;
  data?: Record<string, any>;
  isShow?: boolean | 1;
  /** Leaves out the alternation of a second show. */
  optimizeUpdate?: boolean;
  /** "addModal" only: takes the place of an entry with another component. */
  override?: boolean;
}

/** Set once the main tabs were reached. A symbol, so it can't be a modal's name and is never listed among them. */
export const beenMainPage = Symbol('MainApp.beenMainPage');

export type RootModalState = Record<string, ModalEntry> & { [beenMainPage]?: boolean };

function nameOf(action: ShowModalAction): string | undefined {
  if (action.name || action.modalName) return action.name || action.modalName;
  const modal = action.modal as (ComponentType<any> & { WrappedComponent?: ComponentType<any> }) | undefined;
  const component = modal?.WrappedComponent ?? modal;
  return component?.displayName || component?.name;
}

function payloadOf({ modal, ref, data }: ShowModalAction): Partial<ModalEntry> {
  return { ...(modal && { modal }), ...(ref && { ref }), ...(data && { data }) };
}

function hideAll(state: RootModalState): RootModalState {
  // Spreading the entries alone drops the main-page flag: nothing is drawn until the tabs are reached again.
  return Object.fromEntries(
    Object.entries(state).map(([name, entry]) => [name, { ...entry, isShow: false }]),
  );
}

function enterMainPage(state: RootModalState): RootModalState {
  // A forced sign-out hides all modals without telling the priority rule; nothing is on screen now.
  if (!Object.values(state).some((entry) => entry.isShow)) globals.showingModalPriority = 0;
  return { ...state, [beenMainPage]: true };
}

function show(
  state: RootModalState,
  action: ShowModalAction,
  name: string,
  isShow: ModalEntry['isShow'] | undefined,
) {
  const existing = state[name];
  if (!existing && !action.modal) return state;
  const next = isShow ?? (existing ? !existing.isShow : true);
  if (next && !globals.checkNextModalPriority(name)) return state;
  globals.handleModalPriority(name, next);
  return { ...state, [name]: { ...existing, ...payloadOf(action), isShow: next } };
}

export function rootModal(state: RootModalState = {}, action: ShowModalAction): RootModalState {
  switch (action.type) {
    case 'closeAllModal':
      return hideAll(state);
    case 'toMainPage':
      return enterMainPage(state);
    case 'logout':
      return { ...state, [beenMainPage]: false };
    case 'addModal':
    case 'showModal': {
      const name = nameOf(action);
      if (!name) return state;
      const existing = state[name];
      let { isShow } = action;
      if (!action.optimizeUpdate && isShow && existing?.isShow === isShow)
        isShow = isShow === true ? 1 : true;
      if (action.type === 'showModal') return show(state, action, name, isShow);
      const replaces = !existing || (action.override && existing.modal !== action.modal);
      return replaces ? { ...state, [name]: { ...payloadOf(action), isShow: isShow ?? false } } : state;
    }
    default:
      return state;
  }
}
