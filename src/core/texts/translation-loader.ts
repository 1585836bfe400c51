import { HttpClient, HttpErrorResponse } from '@angular/common/http';
import { mergeDeep, TranslateLoader, TranslationObject } from '@ngx-translate/core';
import { catchError, forkJoin, map, Observable, of, retry, throwError, timer } from 'rxjs';

/** The network may be gone when they are due. */
const NEXT_TRY = 2000;

/** Lays the dictionaries of a language over each other: a later one replaces texts, key by key. */
export class TranslationLoader implements TranslateLoader {
  constructor(
    private readonly http: HttpClient,
    private readonly dictionaries: Record<string, string[]>,
  ) {}

  getTranslation(language: string): Observable<TranslationObject> {
    return forkJoin(this.dictionaries[language].map((file) => this.load(file))).pipe(
      map((dictionaries) => dictionaries.reduce(mergeDeep)),
    );
  }

  /** Without one file, the texts of the others still show. Only the server knows that there is none. */
  private load(file: string): Observable<TranslationObject> {
    return this.http.get<TranslationObject>(`./assets/i18n/${file}`).pipe(
      retry({
        delay: (error: HttpErrorResponse) =>
          error.status ? throwError(() => error) : timer(NEXT_TRY),
      }),
      catchError(() => of({})),
    );
  }
}
