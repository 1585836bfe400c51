import { EMessageActionType } from './account.enums';
import { Id } from './key';

export interface Message {
  id: number;
  subject?: string;
  introText?: string;
  bodyText?: string;
  imagePath?: string;
  dateSent: string;
  clicked?: boolean;
  archived?: boolean;
  buttons?: MessageButton[];
  embeddedEvents?: { eventId: number; performanceId?: Id }[];
}

export interface MessageButton {
  id: number;
  label: string;
  color?: string;
  buttonStyle?: string;
  messageAction?: { messageActionType: EMessageActionType; stringParameter?: string };
}
