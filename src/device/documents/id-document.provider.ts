import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Overlays } from '../../core/overlay/overlays';
import { VerificationMode } from '../../store/model/membership.enums';
import { IDDocument, IDDocumentPart, IDDocumentType } from '../../store/model/subscription';
import { CAMERA_PLUGIN } from '../plugins/camera.plugin';
import { isNativePlatform } from '../plugins/runtime';
import { BarcodeScanProvider } from '../scanner/barcode-scan.provider';

/** What a browser reads, which has no scanner. */
const SAMPLE_CODE = 'SAMPLE-QR-CODE';

/**
 * Collects what proves who somebody is. It hands the records over and keeps none: pictures of
 * passports belong to nobody but the server that checks them.
 */
@Injectable({ providedIn: 'root' })
export class IdDocumentProvider {
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);
  private readonly camera = inject(CAMERA_PLUGIN);
  private readonly barcodeScan = inject(BarcodeScanProvider);

  /** One photo or code for each part, in their order. Fails as soon as the visitor stops. */
  async createIDDocuments(type: IDDocumentType): Promise<IDDocument[]> {
    const documents: IDDocument[] = [];
    for (const part of type.documentParts) {
      await this.prompt(type, part);
      documents.push({ ...(await this.capture(type)), documentTypeId: type.id, key: part.key });
    }
    return documents;
  }

  createIDDocumentsFromForm(
    { id, documentParts }: IDDocumentType,
    model: Record<string, string>,
  ): IDDocument[] {
    return documentParts.map(({ key }) => ({ value: model[key], documentTypeId: id, key }));
  }

  getBarcode(): Promise<string> {
    return isNativePlatform() ? this.barcodeScan.scan() : Promise.resolve(SAMPLE_CODE);
  }

  getPicture(): Promise<string> {
    return this.camera.takePhoto();
  }

  private async prompt({ verificationMode }: IDDocumentType, { key }: IDDocumentPart) {
    const texts = `id-document.take.${verificationMode}`;
    const subtitle = `${texts}.subtitle.${key}`;
    const subHeader: string = this.translate.instant(subtitle);
    const { role } = await this.overlays.ask({
      header: `${texts}.title`,
      subHeader: subHeader === subtitle ? '' : subHeader,
      buttons: [
        { text: 'button.cancel', role: 'cancel' },
        { text: 'Ok', role: 'ok' },
      ],
    });
    // Also the device's back button ends the question.
    if (role !== 'ok') throw new Error('The visitor stopped');
  }

  private async capture({ verificationMode }: IDDocumentType): Promise<Partial<IDDocument>> {
    if (verificationMode === VerificationMode.PICTURE)
      return { base64Image: await this.getPicture() };
    const value = await this.getBarcode();
    if (!value) throw new Error('The code is empty');
    return { value };
  }
}
