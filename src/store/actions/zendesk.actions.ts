/*
 * Actions for support tickets, sent alone or together with files. The fields of a ticket lie
 * directly on the sendTicket action, beside its type, while the upload action keeps them under
 * "ticket". Both results name the form that was sent.
 */
import { createAction, props } from '@ngrx/store';
import { ZendeskSupportFormType } from '../model/account.enums';
import { SupportTicket } from '../model/support-ticket';

export const ZendeskActions = {
  sendTicket: createAction('[Zendesk] Send Ticket', (ticket: SupportTicket) => ticket),
  sendTicketSuccess: createAction(
    '[Zendesk] Send Ticket Success',
    props<{ supportFormType: ZendeskSupportFormType; missing?: string[] }>(),
  ),
  sendTicketError: createAction(
    '[Zendesk] Send Ticket Error',
    props<{ supportFormType: ZendeskSupportFormType }>(),
  ),
  uploadAttachmentsAndCreateTicket: createAction(
    '[Zendesk] Upload Attachments And Create Ticket',
    props<{ ticket: SupportTicket; attachments: File[] }>(),
  ),
};
