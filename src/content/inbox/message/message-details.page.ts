/*
 * Shows one message, found by the id in the address, and offers its buttons, archiving and the way
 * back. The shown signal drives the page: it carries the message with the inbox it lies in, or
 * tells that the search is running, has failed or is over. An inbox key in the navigation state
 * says where to look first and that the list has already marked the message as read. Without one,
 * the page marks it as soon as it is found. Changes go to the store as actions of the inbox
 * concerned.
 */
import { Location } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  numberAttribute,
  untracked,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { trashOutline } from 'ionicons/icons';
import { RouterService } from '../../../core/navigation/router.service';
import { SafeHtmlPipe } from '../../../store/format/safe-html.pipe';
import { EMessageActionType } from '../../../store/model/account.enums';
import { MessageButton } from '../../../store/model/message';
import { RootState } from '../../../store/state/root.state';
import { BackButtonComponent } from '../../../ui/back-button/back-button.component';
import { EmptyComponent } from '../../../ui/empty/empty.component';
import { FailedNoteComponent } from '../../../ui/failed-note/failed-note.component';
import { INBOX_GROUPS, InboxKey } from '../data/inbox-groups';
import { MessageEventsListComponent } from './message-events-list.component';
import { MessageLink } from './message-link';
import { injectShownMessage } from './shown-message';

/**
 * The kinds that MessageLink acts on. A button of another kind would do nothing when tapped, so it
 * is not shown.
 */
const LINKS = [EMessageActionType.Deeplink, EMessageActionType.Extlink];
const FILLS = ['clear', 'outline', 'solid'] as const;

/** One message, with what can be done about it. */
@Component({
  selector: 'nv-message-details',
  templateUrl: './message-details.page.html',
  styleUrl: './message-details.page.scss',
  imports: [
    BackButtonComponent,
    EmptyComponent,
    FailedNoteComponent,
    IonButton,
    IonButtons,
    IonContent,
    IonHeader,
    IonIcon,
    IonToolbar,
    MessageEventsListComponent,
    SafeHtmlPipe,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class MessageDetailsPage {
  /**
   * The address gives a string: "7" becomes 7, and a text that is no number becomes NaN.
   */
  readonly messageId = input(NaN, { transform: numberAttribute });
  private readonly store = inject<Store<RootState>>(Store);
  private readonly routerService = inject(RouterService);
  private readonly routerOutlet = inject(IonRouterOutlet, { optional: true });
  private readonly type = (inject(Location).getState() as { type?: InboxKey } | null)?.type;
  protected readonly link = inject(MessageLink);
  /**
   * Has to run in a field initialiser or the constructor, as it injects the store and sets up an
   * effect. It also reads the two fields above, so it has to stay below them.
   */
  protected readonly shown = injectShownMessage(this.messageId, this.type);
  protected readonly buttons = computed(() =>
    (this.shown().message?.buttons ?? []).filter(
      ({ messageAction }) => messageAction && LINKS.includes(messageAction.messageActionType),
    ),
  );

  constructor() {
    addIcons({ trashOutline });
    // The list marks what it opens. Nobody does so for a message opened by its address.
    if (this.type) return;
    // Runs again with each change of shown until there is a message, then dispatches once.
    const marking = effect(() => {
      const { message, key } = this.shown();
      if (!message || !key) return;
      // Ended before the dispatch: marking changes the message in the store, which would otherwise
      // set off the effect again.
      marking.destroy();
      const { open } = INBOX_GROUPS[key].actions;
      // Untracked, so that signals read during the dispatch do not become dependencies of the
      // effect.
      untracked(() => this.store.dispatch(open({ messageId: message.id, clicked: true })));
    });
  }

  protected goToMessages(): Promise<void> {
    const { currentTab } = this.routerService;
    return this.routerService.goBack(this.routerOutlet, `app/${currentTab}/messages`);
  }

  protected async archiveMessage(messageId: number, key: InboxKey): Promise<void> {
    // Leaves first, so the message is not archived while it is still on display.
    await this.goToMessages();
    this.store.dispatch(INBOX_GROUPS[key].actions.archive({ messageId, archived: true }));
  }

  protected retry(): void {
    // The failed state does not tell which inbox it was, so both are fetched again.
    for (const { actions } of Object.values(INBOX_GROUPS)) this.store.dispatch(actions.refresh());
  }

  protected fillOf({ buttonStyle }: MessageButton): (typeof FILLS)[number] | undefined {
    // The server writes styles in capitals: "SOLID" becomes "solid". A missing or unknown style
    // gives undefined, which leaves the look to the default of the button.
    return FILLS.find((fill) => fill === buttonStyle?.toLowerCase());
  }
}
