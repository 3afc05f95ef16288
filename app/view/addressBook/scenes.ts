/*
 * Joins the scenes of the address book into two lists: labels, the picker and what lies above it
 * in one; the directory, external, old picker, scan import and trial scenes in the other.
 */
import { filterTrialScenes } from '@app/view/demoList/scenes';
import { scanImportScenes } from '@app/view/scanCodeAndOcr/scenes';
import { directoryScenes } from './directory/scenes';
import { externalScenes } from './external/scenes';
import { labelScenes } from './label/scenes';
import { oldPickerScenes } from './oldPicker/scenes';
import { aboveScenes } from './picker/above/scenes';
import { pickerScenes } from './picker/scenes';

export const addressBookControlScenes = [...labelScenes, ...pickerScenes, ...aboveScenes];

export const tabAddressBookScenes = [
  ...directoryScenes,
  ...externalScenes,
  ...oldPickerScenes,
  ...scanImportScenes,
  ...filterTrialScenes,
];
