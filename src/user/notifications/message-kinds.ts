/*
 * Describes as plain data which messages exist, on which ways they travel, which privacy field
 * stores each choice and which config switch hides it. The notification settings page builds its
 * switches from this table, in the order given here.
 */
import { AppConfig } from '../../store/model/config';
import { PrivacySettings } from '../../store/model/user';

/**
 * Both the settings and their notifications may be absent in the config; NonNullable strips that
 * away, so that keyof can name the switches.
 */
type Switches = NonNullable<NonNullable<AppConfig['pages']['settings']>['notifications']>;

export interface Channel {
  way: 'email' | 'push';
  /**
   * Also the key under which a change is sent, so it must name a real field of PrivacySettings,
   * which the compiler checks.
   */
  field: keyof PrivacySettings;
  /**
   * A truthy value of this switch removes the channel; a kind whose channels are both removed
   * disappears from the page.
   */
  hiddenBy: keyof Switches;
}

/** What the theatres write about. Each kind has its texts under "user.notifications.<name>". */
export const MESSAGE_KINDS: { name: string; channels: Channel[] }[] = [
  {
    name: 'operationalMessages',
    channels: [
      {
        way: 'email',
        field: 'operationalMessagesSettingMail',
        hiddenBy: 'hideOperationalMessagesSettingMail',
      },
      {
        way: 'push',
        field: 'operationalMessagesSettingPush',
        hiddenBy: 'hideOperationalMessagesSettingPush',
      },
    ],
  },
  {
    name: 'serviceMessages',
    channels: [
      {
        way: 'email',
        field: 'serviceMessagesSettingMail',
        hiddenBy: 'hideServiceMessagesSettingMail',
      },
      {
        way: 'push',
        field: 'serviceMessagesSettingPush',
        hiddenBy: 'hideServiceMessagesSettingPush',
      },
    ],
  },
  {
    name: 'marketingMessages',
    channels: [
      {
        way: 'email',
        field: 'marketingMessagesSettingMail',
        hiddenBy: 'hideMarketingMessagesSettingMail',
      },
      {
        way: 'push',
        field: 'marketingMessagesSettingPush',
        hiddenBy: 'hideMarketingMessagesSettingPush',
      },
    ],
  },
];
