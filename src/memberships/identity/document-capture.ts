import { inject, Injectable } from '@angular/core';
import { Overlays } from '../../core/overlay/overlays';
import { IdDocumentProvider } from '../../device/documents/id-document.provider';
import { VerificationMode } from '../../store/model/membership.enums';
import { IDDocument, IDDocumentType } from '../../store/model/subscription';
import { FormModel } from './subscription-sign-up-form.component';

const { FORM, PICTURE, QR } = VerificationMode;

/** Asks for a proof of identity in the way that its type requires. */
@Injectable({ providedIn: 'root' })
export class DocumentCapture {
  private readonly idDocumentProvider = inject(IdDocumentProvider);
  private readonly overlays = inject(Overlays);

  /** Nothing when the visitor stops on the way, the camera is closed to the app, or the type is newer than it. */
  async capture(documentType: IDDocumentType): Promise<IDDocument[] | undefined> {
    const { verificationMode } = documentType;
    if (verificationMode === PICTURE || verificationMode === QR)
      return this.idDocumentProvider.createIDDocuments(documentType).catch(() => undefined);
    if (verificationMode !== FORM) return undefined;
    const { data } = await this.overlays.openSheet<{ model?: FormModel }>({
      component: import('./subscription-sign-up-form.component').then(
        ({ SubscriptionSignUpFormComponent }) => SubscriptionSignUpFormComponent,
      ),
      componentProps: { documentType },
    });
    return data?.model && this.fromForm(documentType, data.model);
  }

  fromForm(documentType: IDDocumentType, model: FormModel): IDDocument[] {
    return this.idDocumentProvider.createIDDocumentsFromForm(documentType, model);
  }
}
