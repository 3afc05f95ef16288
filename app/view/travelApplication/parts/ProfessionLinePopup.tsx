/*
 * Offers the roles of a project in a sheet and passes the picked one to `selectCallback`. The
 * parent holds the ref through which the sheet is reached, and the list itself comes in as `data`.
 */
import { ListSheet } from '@app/components/kit/ListSheet';
import type { PopupPage } from '@app/components/kit/PopupPage';
import type { Ref } from 'react';

/** What somebody does in a project. */
export interface ProfessionLineRole {
  code: string;
  professionalLineRoleName: string;
  [field: string]: unknown;
}

interface ProfessionLinePopupProps {
  ref?: Ref<PopupPage>;
  data: readonly ProfessionLineRole[];
  /**
   * Compared by `code`, so a copy of the role is marked as well. With null or nothing here no role
   * is marked.
   */
  defaultSelect?: ProfessionLineRole | null;
  selectCallback: (role: ProfessionLineRole) => void;
}

export const ProfessionLinePopup = ({
  ref,
  data,
  defaultSelect,
  selectCallback,
}: ProfessionLinePopupProps) => (
  <ListSheet
    ref={ref}
    title="选择专业线"
    entries={data}
    nameOf={({ professionalLineRoleName }) => professionalLineRoleName}
    isChosen={({ code }) => code === defaultSelect?.code}
    onPick={selectCallback}
  />
);
