import { ZendeskSupportFormType } from '../../../store/model/account.enums';
import { SalesChannelConfig } from '../../../store/model/config';

/** Whether somebody reads what a visitor asks. */
export const hasHelpDesk = ({ ZENDESK }: SalesChannelConfig): boolean =>
  !!ZENDESK?.SUBDOMAIN && !!ZENDESK.forms?.includes(ZendeskSupportFormType.GeneralRequest);
