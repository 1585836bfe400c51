import { SignUpType } from '../../src/store/model/membership.enums';
import { Subscription } from '../../src/store/model/subscription';
import { Language } from './programme';

/** What one can be a member of. The first one is held by the account "member@demo.test". */
export const memberships: Record<Language, Subscription[]> = {
  de: toOffers(
    ['Freundeskreis', '<p>Früher buchen, hinter die Kulissen schauen, Freunde finden.</p>'],
    ['Premierenclub', '<p>Zu jeder ersten Vorstellung ein Platz und ein Glas Sekt.</p>'],
    ['Junge Bühne', '<p>Für alle unter 30.</p>'],
  ),
  en: toOffers(
    ['Friends', '<p>Book early, look backstage, find friends.</p>'],
    ['First Night Club', '<p>A seat and a glass of sparkling wine at every first night.</p>'],
    ['Young Stage', '<p>For everyone under 30.</p>'],
  ),
};

function toOffers(...offers: [label: string, infoText: string][]): Subscription[] {
  return offers.map(([label, infoText], index) => ({
    id: 81 + index,
    label,
    infoText,
    priority: offers.length - index,
    subscriptionState: 'ACTIVE',
    signUpType: SignUpType.SignUp,
    requiredSubscriptions: [],
    validIDDocuments: [],
    signUpOthers: false,
    requestAmountExhausted: false,
    activationPossible: true,
    showInProfile: true,
  }));
}
