/*
 * Shows the venues from the store as clustered markers on a Google map, with a legend and the
 * visitor's own position. The constructor starts two independent paths: load() brings in the map
 * script, and an effect asks for the venues once a region is known. The venues come back through
 * the store, and the legend and markers are derived from them there. Without a key or map options
 * neither path starts and no position is watched. The position watch, begun on entering and
 * dropped on leaving, also tells getLocation() whether the page is still in view.
 */
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  OnDestroy,
  signal,
  untracked,
  viewChildren,
} from '@angular/core';
import { GoogleMap, MapInfoWindow, MapMarker, MapMarkerClusterer } from '@angular/google-maps';
import { ActivatedRoute, Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonCard } from '@ionic/angular/ion-card';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { informationCircleOutline, navigateOutline } from 'ionicons/icons';
import { Overlays } from '../../../core/overlay/overlays';
import { PermissionAlert } from '../../../core/overlay/permission-alert';
import { ReadyRegion } from '../../../core/pages/ready-region';
import { LocationService } from '../../../device/location/location.service';
import { PositionError, PositionErrorCode } from '../../../device/plugins/geolocation.plugin';
import { isNativePlatform } from '../../../device/plugins/runtime';
import { HostsActions } from '../../../store/actions/hosts.actions';
import { MapPoint, SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { defaultHostQuery } from '../../../store/model/event-query';
import { HostItem } from '../../../store/model/host';
import { HostItemsSelectors } from '../../../store/selectors/host-items.selectors';
import { RootState } from '../../../store/state/root.state';
import { BackButtonComponent } from '../../../ui/back-button/back-button.component';
import { ModeDirective } from '../../../ui/directives/mode.directive';
import { EmptyListNoteComponent } from '../../../ui/empty-list-note/empty-list-note.component';
import { FailedNoteComponent } from '../../../ui/failed-note/failed-note.component';
import { SessionWaitComponent } from '../../../ui/session-wait/session-wait.component';
import { TabbarHeaderComponent } from '../../../ui/tabbar-header/tabbar-header.component';
import { HostProvider } from '../data/host.provider';
import { loadMaps } from './load-maps';
import { byLabel, clusterRenderer, createGrid, labelOf, PIN, toMarker } from './map-markers';

/**
 * The Record type makes the compiler demand a message for every PositionErrorCode, so a new code
 * cannot be forgotten here.
 */
const ERRORS: Record<PositionErrorCode, string> = {
  [PositionErrorCode.PERMISSION_DENIED]: 'location.errors.permissiondenied',
  [PositionErrorCode.POSITION_UNAVAILABLE]: 'location.errors.unavailable',
  [PositionErrorCode.TIMEOUT]: 'location.errors.timeout',
};

/** All venues on a map, for editions that have a key for one. */
@Component({
  selector: 'nv-hosts-map',
  templateUrl: './hosts-map.page.html',
  styleUrl: './hosts-map.page.scss',
  imports: [
    BackButtonComponent,
    EmptyListNoteComponent,
    FailedNoteComponent,
    GoogleMap,
    IonButton,
    IonButtons,
    IonCard,
    IonContent,
    IonHeader,
    IonIcon,
    IonSpinner,
    IonToolbar,
    MapInfoWindow,
    MapMarker,
    MapMarkerClusterer,
    ModeDirective,
    SessionWaitComponent,
    TabbarHeaderComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class HostsMapPage implements OnDestroy {
  readonly fromSearch = input(false, { transform: booleanAttribute });
  private readonly store = inject<Store<RootState>>(Store);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  private readonly overlays = inject(Overlays);
  private readonly permissions = inject(PermissionAlert);
  private readonly location = inject(LocationService);
  private readonly hostProvider = inject(HostProvider);
  private readonly regionId = inject(ReadyRegion).id;
  private readonly windows = viewChildren(MapInfoWindow);
  private readonly config = inject(SALESCHANNEL_CONFIG)();
  private readonly mapOptions = this.config.APP_CONFIG.mapOptions;
  /**
   * Set from entering until leaving, even if the watch itself failed: the promise then resolves to
   * undefined. It holds a promise because the id needed to end the watch arrives later.
   */
  private watch?: Promise<string | undefined>;

  /**
   * Both parts are needed. load() relies on this check when it asserts that the key is there.
   */
  protected readonly hasMap = !!this.config.GOOGLE_MAPS_KEY && !!this.mapOptions;
  protected readonly isReady = signal(false);
  protected readonly hasFailed = signal(false);
  protected readonly isLocating = signal(false);
  protected readonly isLegendShown = signal(false);
  protected readonly position = signal<MapPoint | undefined>(undefined);
  protected readonly center = signal(this.mapOptions?.center);
  /**
   * The zoom of 12 is a default: a zoom in mapOptions is spread after it and wins.
   */
  protected readonly options = { zoom: 12, ...this.mapOptions };
  protected readonly pin = PIN;
  protected readonly labelOf = labelOf;
  protected readonly grid = createGrid();
  protected readonly clusters = clusterRenderer(this.mapOptions?.clusterImage);

  private readonly list = this.store.selectSignal(HostItemsSelectors.selectList);
  private readonly hosts = computed(() => [...this.list().values()]);
  /**
   * Built from all hosts rather than from the markers, so a venue without coordinates is still
   * listed.
   */
  protected readonly legend = computed(() => byLabel(this.hosts()));
  protected readonly markers = computed(() =>
    this.hosts().flatMap((host) => {
      // A venue that toMarker() turns down yields an empty array, which flatMap drops. The others
      // keep their host beside the options, so that a marker can lead back to its venue.
      const options = toMarker(host, this.config.APP_CONFIG.font);
      return options ? { host, options } : [];
    }),
  );

  constructor() {
    addIcons({ informationCircleOutline, navigateOutline });
    if (!this.hasMap) return;
    void this.load();
    // Runs again whenever the region id changes. The fetch is untracked, so that signals read on
    // its way do not become further triggers.
    effect(() => {
      if (this.regionId() === undefined) return;
      untracked(() => this.fetchHosts());
    });
  }

  /** The first position takes a device long: it starts to look before anybody asks. */
  ionViewWillEnter(): void {
    if (!this.hasMap) return;
    // Entering twice without leaving keeps the one watch. A failure is swallowed here, as nobody
    // has asked for a position yet; getLocation() reports its own errors.
    this.watch ??= this.location.watchPosition(() => undefined).catch(() => undefined);
  }

  ionViewWillLeave(): void {
    // The id may still be on its way when the page is left, so clearing waits for it. An undefined
    // id means that the watch never started.
    void this.watch?.then((id) => (id ? this.location.clearWatch(id) : undefined));
    this.watch = undefined;
  }

  ngOnDestroy(): void {
    // Covers a page destroyed while its watch runs. After an ordinary leave the watch is already
    // undefined and this does nothing.
    this.ionViewWillLeave();
  }

  /**
   * The failure flag is reset first, so a second attempt does not start out as failed. loadMaps()
   * throws both for a script that fails and for one that takes too long.
   */
  protected async load(): Promise<void> {
    this.hasFailed.set(false);
    try {
      await loadMaps(this.config.GOOGLE_MAPS_KEY!);
      this.isReady.set(true);
    } catch {
      this.hasFailed.set(true);
    }
  }

  protected async getLocation(): Promise<void> {
    // One request at a time: further taps are ignored until the finally block below resets the
    // flag, which on an error is after the message has been dealt with.
    if (this.isLocating()) return;
    this.isLocating.set(true);
    try {
      const { coords } = await this.location.getCurrentPosition();
      const position = { lat: coords.latitude, lng: coords.longitude };
      // A position outside the allowed area changes neither the centre nor the position shown, and
      // no message appears. The finally block still runs.
      if (!this.isWithinRestrictions(position)) return;
      this.center.set(position);
      this.position.set(position);
    } catch (error) {
      this.position.set(undefined);
      // Whoever has left the page has no use for the message.
      if (this.watch) await this.explain((error as PositionError).code);
    } finally {
      this.isLocating.set(false);
    }
  }

  protected toggleLegend(): void {
    this.isLegendShown.update((isShown) => !isShown);
  }

  protected openInfoWindow(marker: MapMarker, window: MapInfoWindow): void {
    // Closing every window first leaves just the one for the tapped marker open.
    this.windows().forEach((other) => other.close());
    window.open(marker);
  }

  protected showHostPage(host: HostItem): void {
    // A venue without active events, or without basic info, opens as a sheet over the map instead
    // of a page of its own.
    if (!host.hostBasicInfo?.hasActiveEvents) return this.openHostInfoPage(host);
    const state = { host, route: 'events' };
    void this.router.navigate(['host', host.id], { relativeTo: this.route, state });
  }

  /**
   * The page's code is imported on demand. The id goes in as an input, which HostDetailPage
   * prefers to the id in the route.
   */
  private openHostInfoPage({ id }: HostItem): void {
    void this.overlays.openSheet({
      component: import('../venue/host-detail.page').then(({ default: page }) => page),
      componentProps: { hostId: id, embedded: false, isModal: true },
    });
  }

  private isWithinRestrictions({ lat, lng }: MapPoint): boolean {
    const area = this.mapOptions?.restriction?.latLngBounds;
    if (!area) return true;
    // The borders themselves count as outside: with west at 5 and east at 15, a longitude of 5 is
    // refused and 5.1 passes. Without a configured area every position is accepted.
    return lng > area.west && lng < area.east && lat > area.south && lat < area.north;
  }

  private async explain(code: PositionErrorCode): Promise<void> {
    // A phone asks only once: after that its settings decide.
    if (code === PositionErrorCode.PERMISSION_DENIED && isNativePlatform())
      return this.permissions.show('permissions.location');
    // An error that carries no known code finds no entry and passes without a toast.
    if (ERRORS[code]) await this.showToast(ERRORS[code]);
  }

  private async showToast(message: string): Promise<void> {
    await this.overlays.tell({ message, duration: 4000 });
  }

  private fetchHosts(): void {
    // Venues already there are not asked for again, even when the effect runs anew for another
    // region id.
    if (this.hostProvider.hasHosts()) return;
    const queryOptions = { hostFilter: defaultHostQuery(), defaultUri: '/hostscache' };
    this.store.dispatch(HostsActions.fetch({ queryOptions }));
  }
}
