/*
 * Gives the shape of a partner's status: one required level.
 */
import { PartnerStatusLevel } from './account.enums';

export interface PartnerStatus {
  status: PartnerStatusLevel;
}
