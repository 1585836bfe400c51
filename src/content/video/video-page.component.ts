/*
 * Plays the video whose id comes in directly or, failing that, from a query item that is fetched
 * here. The id becomes the address of the player; without a usable one there is no address. An
 * item from the store bridges the wait until the fetched one replaces it. Entering and leaving the
 * page switch a flag, and the alert about a missing video depends on that flag as well as on the
 * answer.
 */
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  input,
  numberAttribute,
  signal,
  untracked,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { DomSanitizer, SafeResourceUrl } from '@angular/platform-browser';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { Subject } from 'rxjs';
import { RouterService } from '../../core/navigation/router.service';
import { Overlays } from '../../core/overlay/overlays';
import { ReadyRegion } from '../../core/pages/ready-region';
import { FullScreenService } from '../../device/full-screen/full-screen.service';
import { SafeHtmlPipe } from '../../store/format/safe-html.pipe';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { isPlainId } from '../../store/model/key';
import { QueryItem } from '../../store/model/query-item';
import { QueryItemsSelectors } from '../../store/selectors/query-items.selectors';
import { follow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { BackButtonComponent } from '../../ui/back-button/back-button.component';
import { DynamicHeaderDirective } from '../../ui/directives/dynamic-header.directive';
import { FailedNoteComponent } from '../../ui/failed-note/failed-note.component';
import { SessionWaitComponent } from '../../ui/session-wait/session-wait.component';
import { QueryItemProvider } from '../data/query-item.provider';

/** Plays the video of a query item as a page, or any video as a sheet. */
@Component({
  selector: 'nv-video-page',
  templateUrl: './video-page.component.html',
  styleUrl: './video-page.component.scss',
  imports: [
    BackButtonComponent,
    DynamicHeaderDirective,
    FailedNoteComponent,
    IonButtons,
    IonContent,
    IonHeader,
    IonTitle,
    IonToolbar,
    SafeHtmlPipe,
    SessionWaitComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class VideoPageComponent {
  readonly videoId = input<string>();
  readonly isModal = input(false, { transform: booleanAttribute });
  /**
   * Without an id this is NaN, which is falsy like 0, so the effect below loads nothing.
   */
  readonly queryItemId = input(NaN, { transform: numberAttribute });
  private readonly queryItems = inject(QueryItemProvider);
  private readonly overlays = inject(Overlays);
  private readonly routerService = inject(RouterService);
  private readonly routerOutlet = inject(IonRouterOutlet, { optional: true });
  private readonly sanitizer = inject(DomSanitizer);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  private readonly regionId = inject(ReadyRegion).id;
  /**
   * Made here because takeUntilDestroyed() without an argument needs an injection context, which a
   * later call of load() cannot count on.
   */
  private readonly untilDestroyed = takeUntilDestroyed<QueryItem>();
  private readonly left$ = new Subject<void>();
  private readonly stored = follow(inject<Store<RootState>>(Store), () =>
    QueryItemsSelectors.select(this.queryItemId()),
  );
  private readonly answer = signal<QueryItem | undefined>(undefined);

  protected readonly element = inject<ElementRef<HTMLElement>>(ElementRef);
  /**
   * The fetched item wins over the stored one. A failed request leaves `answer` as it was, so an
   * item already on show stays.
   */
  protected readonly item = computed(() => this.answer() ?? this.stored());
  protected readonly hasFailed = signal(false);
  protected readonly isOpen = signal(false);
  /**
   * Angular takes no plain string as the address of a frame, so its check is bypassed here. The id
   * is put in unescaped and therefore has to pass isPlainId() first. With the link `base` and an
   * accepted id `42` the result is `base/42?autoplay=1`.
   */
  protected readonly player = computed((): SafeResourceUrl | undefined => {
    const id = this.videoId() ?? this.item()?.videoId;
    const { videoPlayerLink } = this.saleschannelConfig().APP_CONFIG;
    if (!id || !isPlainId(id) || !videoPlayerLink) return undefined;
    const address = `${videoPlayerLink}/${id}?autoplay=1`;
    return this.sanitizer.bypassSecurityTrustResourceUrl(address);
  });

  constructor() {
    // The instance is not kept: injecting it is enough to have the service created.
    inject(FullScreenService);
    effect(() => {
      // A video id given directly makes the item unnecessary. An undefined region id holds the
      // request back until the effect runs again with a region.
      if (this.videoId() || !this.queryItemId() || this.regionId() === undefined) return;
      // Signals that load() reads must not become triggers of this effect.
      untracked(() => this.load());
    });
    effect(() => {
      const answer = this.answer();
      // Page and answer can be ready in either order, and the alert waits for both. Only a fetched
      // item counts: a stored one without a video may still be replaced by one that has it.
      if (this.isOpen() && answer && !answer.videoId) untracked(() => void this.apologise());
    });
  }

  ionViewDidEnter(): void {
    this.isOpen.set(true);
  }

  /** A page in another tab lives on: nobody wants to hear it from there. */
  ionViewWillLeave(): void {
    // The flag has to fall before `left$` emits: apologise() checks it after its alert, and would
    // otherwise go back from a page that is already left.
    this.isOpen.set(false);
    this.left$.next();
  }

  /** Past the store: the answer may look unlike the card that led here, which is to stay. */
  protected load(): void {
    // A new attempt takes back the failure of the last one.
    this.hasFailed.set(false);
    this.queryItems
      .fetchById$(this.queryItemId())
      .pipe(this.untilDestroyed)
      .subscribe({
        next: (item) => this.answer.set(item),
        error: () => this.hasFailed.set(true),
      });
  }

  private async apologise(): Promise<void> {
    const { role } = await this.overlays.ask({
      header: 'video-page.alert.header',
      message: 'video-page.alert.message',
      buttons: [{ text: 'video-page.alert.back', role: 'cancel' }],
      until$: this.left$,
    });
    // Without a role, or once the page is left, nothing navigates: going back would then move the
    // visitor away from another screen.
    if (role && this.isOpen()) await this.routerService.goBack(this.routerOutlet, 'app/home');
  }
}
