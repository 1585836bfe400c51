import { ZendeskSupportFormType } from './account.enums';

/** A request to the help desk, in its own words. */
export interface SupportRequest {
  request: {
    requester: { name: string; email: string };
    subject: string;
    comment: { body: string; uploads?: string[] };
    custom_fields?: { id: string; value: string }[];
  };
}

export interface SupportTicket {
  supportFormType: ZendeskSupportFormType;
  data: SupportRequest;
  /** The attachments that didn't get there, by name. */
  missing?: string[];
}
