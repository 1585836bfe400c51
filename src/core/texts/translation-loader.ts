import { HttpClient } from '@angular/common/http';
import { mergeDeep, TranslateLoader, TranslationObject } from '@ngx-translate/core';
import { catchError, forkJoin, map, Observable, of } from 'rxjs';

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

  /** Without one file, the texts of the others still show. */
  private load(file: string): Observable<TranslationObject> {
    return this.http.get<TranslationObject>(`./assets/i18n/${file}`).pipe(catchError(() => of({})));
  }
}
