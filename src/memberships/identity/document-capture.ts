import { inject, Injectable } from '@angular/core';
import { Overlays } from '../../core/overlay/overlays';
import { IdDocumentProvider } from '../../device/documents/id-document.provider';
import { VerificationMode } from '../../store/model/membership.enums';
import { IDDocument, IDDocumentType } from '../../store/model/subscription';
import { FormModel } from './subscription-sign-up-form.component';

const { FORM, PICTURE, QR, SHEER_ID } = VerificationMode;

/** Some proofs only a newer app can ask for. */
export const canAskFor = ({ verificationMode, documentParts }: IDDocumentType): boolean =>
  verificationMode === SHEER_ID ||
  ([FORM, PICTURE, QR].includes(verificationMode) && !!documentParts?.length);

/** Asks for a proof of identity in the way that its type requires. */
@Injectable({ providedIn: 'root' })
export class DocumentCapture {
  private readonly idDocumentProvider = inject(IdDocumentProvider);
  private readonly overlays = inject(Overlays);

  /** Nothing when the visitor stops on the way, or the camera is closed to the app. */
  async capture(documentType: IDDocumentType): Promise<IDDocument[] | undefined> {
    const { verificationMode } = documentType;
    if (verificationMode === PICTURE || verificationMode === QR)
      return this.idDocumentProvider.createIDDocuments(documentType).catch(() => undefined);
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
