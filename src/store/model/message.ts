import { EMessageActionType } from './account.enums';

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
  embeddedEvents?: { eventId: number; performanceId?: number }[];
}

export interface MessageButton {
  id: number;
  label: string;
  color?: string;
  buttonStyle?: string;
  messageAction?: { messageActionType: EMessageActionType; stringParameter?: string };
}
