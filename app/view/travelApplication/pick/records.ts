/** A cost centre as the search gives it and the forms keep it. */
export interface CostCenterEntry {
  name: string;
  code: string;
  /** Accounting company. */
  corporationCode: string;
  corporationName: string;
  /** Place in the management structure; a cost centre that has none cannot be charged. */
  organizationNodeCode: string;
  organizationNodeName: string;
  /** Its project; empty when it has none. */
  costCenter_ProjectName: string;
  costCenter_ProjectCode: string;
}

/** Kind of document that a traveller's names are written as on. */
export interface DocumentType {
  name: string;
  value: string;
}

export interface TravellerEntry {
  /** Of colleagues their id; of others the time when they were added. */
  code: string | number;
  id: string;
  name: string;
  SurName: string;
  GivenName: string;
  /** Null where no document was asked for. */
  iDocumentType: DocumentType | null;
  /** What the form knows of a colleague beside. */
  [field: string]: unknown;
}

export interface TravellerChoice {
  internal: TravellerEntry[];
  external: TravellerEntry[];
  /**
   * Whether the form's switch for Hong Kong, Macao and foreigners was on, so that the names of documents are known;
   * absent where nobody asks for them. It belongs to the trip and goes wherever that goes.
   */
  isForeign?: boolean;
}

/** Somebody from outside, by the time when they were added. */
export interface ExternalTraveller {
  name: string;
  code: number;
}

/** People from outside, with why they were invited or what they cost. */
export interface ExternalTravellerInfo {
  userList: ExternalTraveller[];
  reasonContent?: string;
  /** In yuan, as typed. */
  trafficExpense?: string;
  hotelExpense?: string;
  foodExpense?: string;
  incidentalExpense?: string;
}

/** A colleague to choose from, as the form holds them. */
export interface TravellerCandidate {
  code: string;
  name: string;
  [field: string]: unknown;
}

/** Colleagues of one range of grades: only they travel together. */
export interface GradeSection {
  title: string;
  data: TravellerCandidate[];
}

/** What both forms are told when they open. */
export interface TravelInitData {
  iCostCenter: (CostCenterEntry & { count: number })[];
  userNews: { id: string; displayName: string; [field: string]: unknown }[];
  businessTripReasonTypes: { name: string; [field: string]: unknown }[];
  iDocumentTypes: DocumentType[];
}

declare module '@app/services/globals' {
  interface Globals {
    /** Of the travel form that is open. */
    businessTripInfo?: TravelInitData | null;
  }
}
