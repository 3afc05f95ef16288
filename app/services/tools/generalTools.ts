import { md5 } from '@noble/hashes/legacy.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';
import dayjs from 'dayjs';
import { host } from '../native/host';
import type { GeneralTools } from './types';
import { Vailidate } from './validate';

/** The year that date pickers reckon from is the one shortly after the start: late on 31 December the next. */
const AHEAD = 10_000_000;
const referenceYear = new Date(Date.now() + AHEAD).getFullYear();

export const generalTools: GeneralTools = {
  md5fuc: (text) => bytesToHex(md5(utf8ToBytes(text))).toUpperCase(),
  sendEventFun: (name) => host.Tracking.trackFunction(name),
  GUID: () => Array.from({ length: 32 }, () => Math.floor(Math.random() * 16).toString(16)).join(''),
  Vailidate,
  getMaxDate: (years) => new Date(referenceYear + years, 11, 31),
  getMinDate: (years) => new Date(referenceYear + years, 1, 1),
  getHoursTime(hour, minute) {
    const time = new Date();
    time.setHours(hour, minute);
    return time;
  },
  timeformat: (value, pattern) => dayjs(value).format(pattern || 'YYYY-MM-DD'),
  numberToChar(n) {
    const place = Number(n);
    return place >= 1 && place <= 26 ? String.fromCharCode(64 + place) : undefined;
  },
  keepTwoDecimal: (ratio) =>
    ratio === 0 || ratio === 1 ? `${ratio * 100}%` : `${(ratio * 100).toFixed(2)}%`,
  filterCharacters: (text, set) => [...text].filter((character) => !set.includes(character)).join(''),
};
