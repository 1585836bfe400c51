/*
 * Draws the frame over the camera's picture and marks the body while the page is in front.
 * BarcodeScanProvider opens it during a scan; destroying the page ends a scan that has no code
 * yet. The button in the header and the phone's back button take the same way out.
 */
import { ChangeDetectionStrategy, Component, inject, OnDestroy } from '@angular/core';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { Platform } from '@ionic/angular/platform';
import { TranslatePipe } from '@ngx-translate/core';
import { INITIAL_HREF } from '../../core/navigation/initial-href';
import { RouterService } from '../../core/navigation/router.service';
import { BackButtonComponent } from '../../ui/back-button/back-button.component';
import { BarcodeScanProvider, SCANNER_ACTIVE } from './barcode-scan.provider';

/** A window to the camera's picture, with a frame for the code. */
@Component({
  selector: 'nv-qr-scanner-page',
  template: `
    <ion-header>
      <ion-toolbar>
        <ion-buttons slot="start"><nv-back-button customBack (nvClick)="cancel()" /></ion-buttons>
        <ion-title>{{ 'qr.title' | translate }}</ion-title>
      </ion-toolbar>
    </ion-header>
    <ion-content fullscreen><div class="frame"></div></ion-content>
  `,
  styleUrl: './qr-scanner.page.scss',
  imports: [
    BackButtonComponent,
    IonButtons,
    IonContent,
    IonHeader,
    IonTitle,
    IonToolbar,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class QrScannerPage implements OnDestroy {
  private readonly barcodeScan = inject(BarcodeScanProvider);
  private readonly routerService = inject(RouterService);
  private readonly routerOutlet = inject(IonRouterOutlet, { optional: true });
  /**
   * Ionic's own navigation listens at 0 and its overlays at 100, so this handler comes before the
   * first and after the second.
   */
  private readonly backButton = inject(Platform).backButton.subscribeWithPriority(10, () =>
    this.cancel(),
  );

  ionViewDidEnter(): void {
    // Set after the transition has ended, so the page before it stays drawn while it leaves.
    document.body.classList.add(SCANNER_ACTIVE);
  }

  ngOnDestroy(): void {
    document.body.classList.remove(SCANNER_ACTIVE);
    // After a found code this does nothing, as the provider has dropped its callback before it
    // pops the page.
    this.barcodeScan.cancelScan();
    this.backButton.unsubscribe();
  }

  protected cancel(): void {
    // Removed before going back; the scan itself ends in ngOnDestroy.
    document.body.classList.remove(SCANNER_ACTIVE);
    void this.routerService.goBack(this.routerOutlet, INITIAL_HREF);
  }
}
