/** Columns by table. They hold texts, so that codes and phone numbers keep their zeros, unless another type is named. */
const acceptance = {
  ProjAcceptImplementTender: 'code tenderName tenderCode userCode',
  ProjAcceptImplementPlanContent_Model:
    'code processName planningCode processStartTime processEndTime censorCount userCode implementTenderCode type createdCount',
  ProjAcceptImplementAccptanceContent_Model:
    'code userCode implementPlanContentCode acceptanceContent accptanceBuilding acceptanceItem approvalUser supplier contacts commonProblems',
  ProjAcceptImplementPlanContent_Data:
    'code userCode processName planningCode processStartTime processEndTime censorCount implementTenderCode type',
  ProjAcceptImplementAccptanceContent_Data:
    'code problemResourceID userCode type:int toDoName updateTime dataModificationTime nodeState:int flowType isRead:bool implementPlanContentCode acceptanceContent uucnit accptanceBuilding acceptanceItem approvalUser supplier contacts commonProblems',
  ProjAcceptAcceptanceContent_Images:
    'code userCode type:int resourceID materialClass localPath remotePath fileName status:int base64str acceptanceContentDataCode',
  ProjAcceptAcceptanceContent_Suppliers:
    'code userCode mainResponsibilityForUnitSupplierCode mainResponsibilityForUnitSupplierName mainResponsibilityForUnitCode mainResponsibilityForUnitName',
  ProjAcceptAcceptanceContent_Contacts:
    'code userCode contactName mobilePhoneNumber contactEmail tenderSupplierInfoCode',
};

/**
 * Same notation: single spaces between columns, a type after a colon. Only status is a number
 * here; score and isAcceptanceFloor are texts, which is why queries compare the latter with '0'
 * and '1'.
 */
const measurement = {
  PARMeasureUploadProcessTable:
    'flootResourceID processCode userCode problemResourceID score type editType isNew originalJSONText editJSONText processStatus savedStatus netType floorName floorCode buildingName buildingCode unitName unitCode remarkText',
  PARMeasureUploadImagesTable:
    'problemResourceID flootResourceID materialClass userCode localPath remotePath fileName status:int base64str savedStatus netType',
  PARMeasureDownFloorTable:
    'code planningCode flootResourceID problemResourceID cnName relationCode score type flootAcceptanceCodeInfo checkReminder isAcceptanceFloor',
};

/**
 * Taken from the keys of both objects, so a table added to either can be used by name at once.
 */
export type AcceptanceTable = keyof typeof acceptance | keyof typeof measurement;

const creation = ([name, columns]: [string, string]): [name: string, statement: string] => {
  const typed = columns.split(' ').map((column) => {
    // 'status:int' gives "status" int, while 'code' has no second part and becomes "code" text.
    const [field, type = 'text'] = column.split(':');
    return `"${field}" ${type}`;
  });
  // Creating may be repeated at each start, as a table that is there is left as it is. For the
  // same reason a column added to a list above reaches only phones that do not have the table yet;
  // the others need an ALTER TABLE.
  return [name, `CREATE TABLE IF NOT EXISTS "${name}" (${typed.join(', ')})`];
};

/**
 * Pairs of name and statement, built once when the module loads, in the order of the object's
 * keys.
 */
export const acceptanceTables = Object.entries(acceptance).map(creation);
export const measurementTables = Object.entries(measurement).map(creation);
