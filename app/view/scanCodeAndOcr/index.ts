export { getToken } from './cloudOcr';
export { CropFrame, REACH } from './photo/CropFrame';
export { QRScannerRectView } from './scan/QRScannerRectView';
export { ScanCodeHandler } from './scan/ScanCodeHandler';
