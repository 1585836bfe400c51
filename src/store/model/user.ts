import { PushSetting, RoleType, Salutation } from './account.enums';
import { Image } from './image';

/** The person of a session; a visitor who is not logged in has `authenticated` false. */
export interface User {
  id: number;
  authenticated?: boolean;
  email?: string;
  firstname?: string;
  lastname?: string;
  salutation?: Salutation;
  externalSalutation?: string;
  externalId?: string;
  emailAddressConfirmed?: boolean;
  nameReadOnly?: boolean;
  regionId?: number;
  locale?: string;
  roles?: { type: RoleType }[];
  profilePicture?: Image;
  privacySettings?: PrivacySettings;
  /** What the edition wants to know besides. The values stand beside these fields, by field key. */
  requiredCustomerValues?: { title: string; form: string };
}

/** The customer profile. The values of a partner's form stand beside these fields. */
export interface Customer extends User {
  /** Null leaves the password as it is. */
  password?: string | null;
}

export interface PrivacySettings {
  sendNewsletter: boolean;
  operationalMessagesSettingMail: boolean;
  operationalMessagesSettingPush: boolean;
  serviceMessagesSettingMail: boolean;
  serviceMessagesSettingPush: boolean;
  marketingMessagesSettingMail: boolean;
  marketingMessagesSettingPush: boolean;
  allowTracking: boolean;
}

/** The server's record of this device. What the app does not know goes back as it came. */
export interface Device {
  pushSetting: PushSetting;
  [field: string]: unknown;
}
