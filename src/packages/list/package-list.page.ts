import { Location } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  input,
  numberAttribute,
  OnInit,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { Store } from '@ngrx/store';
import { QueryItemProvider } from '../../content/data/query-item.provider';
import { QueryItemActions } from '../../store/actions/query-item.actions';
import { SafeHtmlPipe } from '../../store/format/safe-html.pipe';
import { Package } from '../../store/model/package';
import { QueryItem } from '../../store/model/query-item';
import { PackageSelectors } from '../../store/selectors/package.selectors';
import { follow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { BackButtonComponent } from '../../ui/back-button/back-button.component';
import { BackgroundDirective } from '../../ui/directives/background.directive';
import { DynamicHeaderDirective } from '../../ui/directives/dynamic-header.directive';
import { EmptyListNoteComponent } from '../../ui/empty-list-note/empty-list-note.component';
import { FailedNoteComponent } from '../../ui/failed-note/failed-note.component';
import { PackageLargeComponent } from '../card/package-large.component';
import { PackageProvider } from '../data/package.provider';

/** The packages that a piece of content lists. */
@Component({
  selector: 'nv-page-package-list',
  templateUrl: './package-list.page.html',
  styleUrl: './package-list.page.scss',
  imports: [
    BackButtonComponent,
    BackgroundDirective,
    DynamicHeaderDirective,
    EmptyListNoteComponent,
    FailedNoteComponent,
    IonButtons,
    IonContent,
    IonHeader,
    IonRefresher,
    IonRefresherContent,
    IonTitle,
    IonToolbar,
    PackageLargeComponent,
    SafeHtmlPipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class PackageListPage implements OnInit {
  readonly queryItemId = input.required({ transform: numberAttribute });
  private readonly store = inject<Store<RootState>>(Store);
  private readonly packageProvider = inject(PackageProvider);
  private readonly queryItemProvider = inject(QueryItemProvider);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  private readonly location = inject(Location);
  private readonly destroyRef = inject(DestroyRef);
  protected readonly element = inject<ElementRef<HTMLElement>>(ElementRef);

  protected readonly queryItem = signal<QueryItem | undefined>(undefined);
  /** Undefined until somebody has answered. */
  protected readonly hasFailed = signal<boolean | undefined>(undefined);
  private readonly listed = follow(this.store, () =>
    PackageSelectors.selectPackageForQueryItem(this.queryItemId()),
  );
  protected readonly packages = computed(() => [...this.listed().values()]);
  protected readonly placeholders = [1, 2, 3];

  ngOnInit(): void {
    const { item } = (this.location.getState() ?? {}) as { item?: QueryItem };
    if (item) this.show(item);
    else this.findQueryItem();
  }

  protected load(): void {
    this.hasFailed.set(undefined);
    if (this.queryItem()) this.findPackages();
    else this.findQueryItem();
  }

  /** What is on the screen stays there, whatever comes. */
  protected refresh(refresher: HTMLIonRefresherElement): void {
    if (!this.queryItem()) {
      void refresher.complete();
      // Otherwise the first request is still on its way.
      if (this.hasFailed()) this.load();
      return;
    }
    this.findPackages(() => void refresher.complete());
  }

  protected openPackage({ id }: Package): void {
    void this.router.navigate(['../../package', id], { relativeTo: this.route });
  }

  private findQueryItem(): void {
    this.queryItemProvider
      .fetchQueryItemBypassStore$(this.queryItemId())
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((item) => (item ? this.show(item) : this.hasFailed.set(true)));
  }

  private show(queryItem: QueryItem): void {
    this.queryItem.set(queryItem);
    this.store.dispatch(QueryItemActions.clicked({ queryItem }));
    // A list that failed to load is stored as an empty one.
    if (!this.packages().length) this.findPackages();
  }

  private findPackages(onAnswer?: () => void): void {
    this.packageProvider
      .fetchPackages$(true, false, this.queryItem(), this.queryItemId())
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((packages) => {
        this.hasFailed.set(!packages);
        onAnswer?.();
      });
  }
}
