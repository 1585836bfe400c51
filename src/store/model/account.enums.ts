export enum AuthHeader {
  LMAUTHSI = 'LMAUTHSI',
  LMAUTHSE = 'LMAUTHSE',
}

export enum CookieName {
  SECURITY_REMEMBER_ME_COOKIE = 'SECURITY_REMEMBER_ME_COOKIE',
  LUMTRA_COOKIE = 'LUMTRA_COOKIE',
}

export enum TokenStates {
  NEWUSER = 'NEWUSER',
  NEWUSER_PASSWORD = 'NEWUSER_PASSWORD',
  USEREXIST = 'USEREXIST',
  TOKENUSER = 'TOKENUSER',
  SOCIALNETWORKUSER = 'SOCIALNETWORKUSER',
  LOGOUT = 'LOGOUT',
}

export enum RoleType {
  Anonymous = 'ANONYMOUS',
  Registered = 'REGISTERED',
  SuperAdmin = 'SUPER_ADMIN',
  Admin = 'ADMIN',
}

export enum Salutation {
  MS = 'MS',
  MR = 'MR',
  MX = 'MX',
  NONE = 'NONE',
  COMPANY = 'COMPANY',
}

export enum PushSetting {
  Allowed = 'ALLOWED',
  Denied = 'DENIED',
  Unknown = 'UNKNOWN',
}

export enum MessageType {
  Service = 'SERVICE',
  Marketing = 'MARKETING',
  Support = 'SUPPORT',
  Operational = 'OPERATIONAL',
  UserToUser = 'USERTOUSER',
}

export enum EMessageActionType {
  Close = 'CLOSE',
  Deeplink = 'DEEPLINK',
  Extlink = 'EXTLINK',
  Promocode = 'PROMOCODE',
}

export enum FriendStatus {
  Approved = 'APPROVED',
  InvitedFriend = 'INVITEDFRIEND',
  InvitedByFriend = 'INVITEDBYFRIEND',
  None = 'NONE',
}

export enum PartnerStatusLevel {
  OK = 'OK',
  WARNING = 'WARNING',
  ERROR = 'ERROR',
}

export enum ZendeskSupportFormType {
  GeneralRequest = 'general-request',
  ReportRating = 'report-rating',
  NameChangeRequest = 'name-change-request',
}

export enum ShareChannel {
  EMAIL = 'email',
  SMS = 'sms',
  WHATSAPP = 'whatsapp',
  SHARESHEET = 'sharesheet',
}
