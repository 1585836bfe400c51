import { ShareTarget } from '../../device/sharing/social-sharing.service';

/** In the order in which they stand, whatever the order of the edition. */
export const SHARE_TARGETS: { target: ShareTarget; icon: string }[] = [
  { target: 'instagram-stories', icon: 'logo-instagram' },
  { target: 'facebook-stories', icon: 'logo-facebook' },
  { target: 'twitter', icon: 'assets/images/icons/x.svg' },
  { target: 'whatsapp', icon: 'logo-whatsapp' },
  { target: 'share-sheet', icon: 'link-outline' },
];
