import { InjectionToken, Type } from '@angular/core';

/** Loads the page that plays a video, for those who open it as a sheet. Its input is `videoId`. */
export const VIDEO_PAGE = new InjectionToken<() => Promise<Type<unknown>>>('VIDEO_PAGE');
