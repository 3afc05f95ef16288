/**
 * A person, organisation or label as the pickers list, choose and hand back. Which fields are there depends on where
 * it came from.
 */
export interface PersonEntry {
  id?: string;
  /** Of a label, and the user code of persons that were converted or preset. */
  code?: string;
  /** Node of the tree, where `id` is empty. */
  objectID?: string;
  /** "orgFwUsers": its name stands for its department, too. */
  dataType?: string;
  /** Absent on labels. */
  objectType?: 'Users' | 'Organizations' | null;
  displayName?: string;
  name?: string;
  disPlayName?: string;
  department?: string;
  departmentName?: string;
  fullPath?: string;
  position?: string;
  email?: string;
  phone?: string;
  userCode?: string;
  /** Organisations: persons below; 0 for a person. */
  userCount?: number;
  /** 0 marks a leaf of the tree. */
  childOrgCount?: number;
  /** Labels: number of members. */
  count?: number;
  /** Labels: the members; breadcrumbs of the tree: the children that were loaded. */
  list?: PersonEntry[];
  /** Node under which the entry was listed; empty on the root level. */
  parentID?: string;
  selected?: boolean;
  /** False: chosen by the opener, and not to be taken out. */
  deleteEnable?: boolean;
}

/** A named group of colleagues that a user keeps on the server. */
export interface PersonalLabel extends PersonEntry {
  code: string;
  name: string;
  count: number;
  list: PersonEntry[];
}

type ParentBack = (chosen: PersonEntry[] | null, editIndex?: unknown) => void;

/** Parameters with which a screen opens `addressBookSelectPage` or `addressSelect`. */
export interface PersonPickerRequest {
  /** The name under which `selectChoose` answers. */
  title?: string;
  /** Several persons. */
  isMore?: boolean;
  choosenData?: PersonEntry[];
  /** Scene to go back to with the choice; absent or "email": the one below. */
  fromPageScene?: string;
  editIndex?: unknown;
  parentBack?: ParentBack;
  /** Organisations and labels go back as they are. */
  canSelectedGroup?: boolean;
  /** Persons without an address are refused. */
  isEmail?: boolean;
  /** The signed-in user is refused. */
  selectShareUsers?: boolean;
  /** Frequent travellers, offered as chips. */
  commonPedestrian?: PersonEntry[];
  commonPedestrianTitle?: string;
  userType?: string;
}

/** The second road of the answer: a scene parameter of the opener, from the screens above the picker. */
export interface SelectChoose {
  /** The `title` of the request. */
  fromInputName?: string;
  choosenData: PersonEntry[] | null;
  editIndex?: unknown;
  deleteData?: Record<string, PersonEntry>;
  lastSelectedData?: unknown;
}
