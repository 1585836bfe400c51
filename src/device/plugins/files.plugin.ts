import { InjectionToken } from '@angular/core';
import { readAsBase64 } from './read-as-base64';
import { isNativePlatform } from './runtime';
import { saveAs } from './save-as';

export type FileDirectory = 'DOCUMENTS' | 'CACHE' | 'EXTERNAL_CACHE';

export interface SavedFile {
  name: string;
  /** Under which other apps find it. */
  nativeURL: string;
}

/** The app's own files, and the apps that can show them. */
export interface FilesPlugin {
  /** Replaces a file of the same name. */
  save(directory: FileDirectory, name: string, content: Blob): Promise<SavedFile>;
  /** Fails with the code 8 where no app knows the type. */
  open(file: SavedFile, contentType: string): Promise<void>;
}

export class BrowserFiles implements FilesPlugin {
  save(_directory: FileDirectory, name: string, content: Blob): Promise<SavedFile> {
    return Promise.resolve({ name, nativeURL: URL.createObjectURL(content) });
  }

  open({ name, nativeURL }: SavedFile): Promise<void> {
    saveAs(name, nativeURL);
    return Promise.resolve();
  }
}

class NativeFiles implements FilesPlugin {
  async save(directory: FileDirectory, name: string, content: Blob): Promise<SavedFile> {
    const { Filesystem, Directory } = await import('@capacitor/filesystem');
    const { uri } = await Filesystem.writeFile({
      path: name,
      data: await readAsBase64(content),
      directory: {
        DOCUMENTS: Directory.Documents,
        CACHE: Directory.Cache,
        EXTERNAL_CACHE: Directory.ExternalCache,
      }[directory],
    });
    return { name, nativeURL: uri };
  }

  async open({ nativeURL }: SavedFile, contentType: string): Promise<void> {
    const { FileOpener } = await import('@capacitor-community/file-opener');
    await FileOpener.open({ filePath: nativeURL, contentType });
  }
}

export const FILES_PLUGIN = new InjectionToken<FilesPlugin>('FILES_PLUGIN', {
  providedIn: 'root',
  factory: () => (isNativePlatform() ? new NativeFiles() : new BrowserFiles()),
});
