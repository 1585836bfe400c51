import { Image } from './image';

/** A venue. */
export interface HostItem {
  id: number;
  hostBasicInfo?: HostBasicInfo;
  hostDetails?: HostDetails;
}

export interface HostBasicInfo {
  id: number;
  name: string;
  full?: Image;
  markerLabel?: string;
  hasActiveEvents?: boolean;
  shortDescription?: string;
  partnerId?: number;
  partnerPhone?: string;
  partnerEmail?: string;
}

export interface HostDetails {
  images?: Image[];
  description?: string;
  mapScreenshot?: Image;
  address?: string;
  latitude?: number;
  longitude?: number;
}
