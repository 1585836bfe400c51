/*
 * Lets the visitor pick one of the available regions and sends the choice to the store. The
 * preselected region comes from the store too, except in the introduction, where the picker starts
 * empty. Saving inside a modal also closes it, and closing tells the store that the introduction
 * is over if the picker was opened from there.
 */
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
  linkedSignal,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonItem } from '@ionic/angular/ion-item';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { NavigationActions } from '../../store/actions/navigation.actions';
import { RegionActions } from '../../store/actions/region.actions';
import { RegionsSelectors } from '../../store/selectors/regions.selectors';
import { RootState } from '../../store/state/root.state';
import { BackButtonComponent } from '../../ui/back-button/back-button.component';
import { CloseButtonComponent } from '../../ui/close-button/close-button.component';
import { DynamicHeaderDirective } from '../../ui/directives/dynamic-header.directive';

/** Where the visitor wants to go out. */
@Component({
  selector: 'nv-region-selection',
  templateUrl: './region-selection.component.html',
  styleUrl: './region-selection.component.scss',
  imports: [
    BackButtonComponent,
    CloseButtonComponent,
    DynamicHeaderDirective,
    IonButton,
    IonButtons,
    IonContent,
    IonHeader,
    IonItem,
    IonRadio,
    IonRadioGroup,
    IonToolbar,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class RegionSelectionComponent {
  /**
   * With booleanAttribute a bare attribute in a template counts as true, and the text 'false' as
   * false.
   */
  readonly isModal = input(false, { transform: booleanAttribute });
  /** The introduction ends with the choice, or without one. */
  readonly fromIntro = input(false, { transform: booleanAttribute });
  protected readonly element = inject<ElementRef<HTMLElement>>(ElementRef);
  private readonly store = inject<Store<RootState>>(Store);
  private readonly selectedId = this.store.selectSignal(RegionsSelectors.selectSelectedRegionId);
  protected readonly regions = this.store.selectSignal(RegionsSelectors.selectAvailableRegions);
  /**
   * Derived, yet writable: a choice replaces the value until fromIntro or the stored region
   * changes, and then it starts again from there. With region 1 stored it begins at 1, in the
   * introduction at undefined.
   */
  protected readonly regionId = linkedSignal(() =>
    this.fromIntro() ? undefined : this.selectedId(),
  );

  protected selectRegion(): void {
    const regionId = this.regionId();
    // Compared with undefined and not for truthiness, so an id of 0 would still be a choice.
    if (regionId === undefined) return;
    this.store.dispatch(RegionActions.set({ regionId, userChangedRegion: true }));
    // Comes after the dispatch, so that the region is set before introFinished goes out.
    if (this.isModal()) this.dismiss();
  }

  protected dismiss(): void {
    if (this.fromIntro()) this.store.dispatch(NavigationActions.introFinished());
    // Outside a modal closest finds null, and nothing is dismissed.
    void this.element.nativeElement.closest('ion-modal')?.dismiss();
  }
}
