/*
 * Keeps one device per session: posted settings replace the stored object as a whole, and the
 * assignment's value is the answer.
 */
import { Device } from '../../src/store/model/user';
import { Address, ApiRequest } from '../contract';

export const deviceAddresses: Address[] = [
  { at: 'GET /devices', query: 'deviceId channel', answer: ({ session }) => session.device },
  {
    at: 'POST /devices/notificationsettings',
    type: 'device',
    body: 'id? pushSetting salesChannelKey',
    answer: ({ body, session }: ApiRequest<Device>) => (session.device = body),
  },
];
