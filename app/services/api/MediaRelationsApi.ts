import { bases } from './bases';

const { MainUrl } = bases;

export const MediaRelationsApi = {
  getMediaBasicData: `${MainUrl}MediaRelations/GetMediaBasicData`,
  getMediaBasicAdd: `${MainUrl}MediaRelations/Add`,
  getMediaBasicUpdate: `${MainUrl}MediaRelations/Update`,
  getMediaRelationDetail: `${MainUrl}MediaRelations/GetMediaRelationDetail`,
  getMediaRelationMaintainDetail: `${MainUrl}MediaRelations/GetMediaRelationMaintainDetail`,
  getMaintainHistoryInfo: `${MainUrl}MediaRelations/GetMaintainHistoryInfo`,
  getMediaNames: `${MainUrl}MediaRelations/GetMediaNames`,
  deleteUser: `${MainUrl}MediaRelations/Delete`,
  getMediaRelationList: `${MainUrl}MediaRelations/GetMediaRelationList`,
  getExport: `${MainUrl}MediaRelations/Export`,
  getExportAndSendEmail: `${MainUrl}MediaRelations/ExportAndSendEmail`,
  maintain: `${MainUrl}MediaRelations/Maintain`,
  batchMaintain: `${MainUrl}MediaRelations/BatchMaintain`,
} as const;
