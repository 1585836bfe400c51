import { Region } from '../../src/store/model/region';

export const BERLIN: Region = { id: 1, label: 'Berlin' };
export const HAMBURG: Region = { id: 2, label: 'Hamburg' };
export const regions = [BERLIN, HAMBURG];
