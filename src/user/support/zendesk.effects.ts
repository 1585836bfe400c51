/*
 * Carries a ticket from the form to the help desk and tells the user how it went. Uploads come
 * first, if there are files, and end in a sendTicket action, the same one the form dispatches when
 * there are none. Sending ends in success or error, and each of these is turned into a toast or an
 * alert. The names of files that failed travel along in missing, from the uploads to the final
 * message.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { TranslateService } from '@ngx-translate/core';
import { catchError, defer, exhaustMap, finalize, firstValueFrom, map, of, timeout } from 'rxjs';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { ANSWER_TIMEOUT } from '../../core/server/answer-timeout';
import { AlertActions } from '../../store/actions/alert.actions';
import { ToastActions } from '../../store/actions/toast.actions';
import { ZendeskActions } from '../../store/actions/zendesk.actions';
import { escapeHtml } from '../../store/format/escape-html';
import { SupportTicket } from '../../store/model/support-ticket';
import { ZendeskProvider } from './zendesk.provider';

/** A large picture needs longer than an answer. */
const UPLOAD_TIMEOUT = 4 * ANSWER_TIMEOUT;

@Injectable()
export class ZendeskEffects {
  private readonly actions$ = inject(Actions);
  private readonly zendeskProvider = inject(ZendeskProvider);
  private readonly loadingProvider = inject(LoadingProvider);
  private readonly translate = inject(TranslateService);

  /**
   * exhaustMap ignores further submits while the uploads run, so a double tap doesn't send files
   * twice. Failures are caught inside it, because an error reaching the outer stream would end it.
   */
  readonly uploadAttachmentsAndCreateTicket$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ZendeskActions.uploadAttachmentsAndCreateTicket),
      exhaustMap(({ ticket, attachments }) =>
        defer(async () => {
          // Nothing here takes the overlay away after the uploads: the sendTicket that follows
          // does so in its finalize.
          await this.loadingProvider.present();
          return ZendeskActions.sendTicket(await this.attach(ticket, attachments));
        }).pipe(
          catchError(() =>
            of(ZendeskActions.sendTicketError({ supportFormType: ticket.supportFormType })),
          ),
        ),
      ),
    ),
  );

  readonly sendTicket$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ZendeskActions.sendTicket),
      exhaustMap(({ supportFormType, data, missing }) =>
        defer(async () => {
          // Inside defer, so that a failure to show the overlay also ends as sendTicketError.
          // finalize runs after success and failure alike, so the overlay goes either way.
          await this.loadingProvider.present();
          // firstValueFrom rejects when a stream completes without a value. The default makes such
          // an end count as sent, since only the absence of an error matters.
          await firstValueFrom(
            this.zendeskProvider.sendTicket$(data).pipe(timeout(ANSWER_TIMEOUT)),
            { defaultValue: undefined },
          );
          return ZendeskActions.sendTicketSuccess({ supportFormType, missing });
        }).pipe(
          catchError(() => of(ZendeskActions.sendTicketError({ supportFormType }))),
          finalize(() => void this.loadingProvider.dismiss()),
        ),
      ),
    ),
  );

  readonly sendTicketSuccess$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ZendeskActions.sendTicketSuccess),
      map(({ supportFormType, missing }) => {
        const message = `support-form.${supportFormType}.success`;
        // missing is undefined for a ticket without files and empty when all of them arrived. Both
        // get the short toast.
        if (!missing?.length)
          return ToastActions.create({ options: { message, duration: 2000, position: 'top' } });
        // An alert waits to be dismissed, which leaves time to read the names. They are escaped
        // because a file name may hold characters such as < or &, which HTML would take for
        // markup.
        const options = {
          subHeader: message,
          message: this.translate.instant('support-form.missing', {
            files: escapeHtml(missing.join(', ')),
          }),
          buttons: [{ text: 'Ok', role: 'cancel' }],
        };
        return AlertActions.create({ options });
      }),
    ),
  );

  readonly sendTicketError$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ZendeskActions.sendTicketError),
      map(({ supportFormType }) =>
        AlertActions.create({
          options: {
            message: `support-form.${supportFormType}.error`,
            buttons: [{ text: 'Ok', role: 'cancel' }],
          },
        }),
      ),
    ),
  );

  /** One file after another. What can't be read or sent is named in the end. */
  private async attach(ticket: SupportTicket, attachments: File[]): Promise<SupportTicket> {
    const uploads: string[] = [];
    const missing: string[] = [];
    for (const file of attachments)
      try {
        // Reading the file happens inside the try as well, so an unreadable one is listed as
        // missing and the loop goes on.
        const upload$ = this.zendeskProvider.uploadAttachment$(file.name, await file.arrayBuffer());
        // The limit applies to one file, not to the whole row, so several files may take several
        // times as long.
        uploads.push((await firstValueFrom(upload$.pipe(timeout(UPLOAD_TIMEOUT)))).upload.token);
      } catch {
        missing.push(file.name);
      }
    const { request } = ticket.data;
    // With no uploads the length 0 is spread, which adds nothing, so the comment gets no uploads
    // key at all. Of four files with the second and third failing, uploads holds two tokens and
    // missing two names.
    const comment = { ...request.comment, ...(uploads.length && { uploads }) };
    // Copies at each level leave the ticket in the dispatched action unchanged. missing stands
    // beside data, and only data is posted, so the help desk never receives it.
    return { ...ticket, data: { request: { ...request, comment } }, missing };
  }
}
