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
  save(directory: FileDirectory, name: string, content: Blob, folder?: string): Promise<SavedFile>;
  /** With all that is in it. One that was never there is gone, too. */
  removeFolder(directory: FileDirectory, folder: string): Promise<void>;
  /** Fails with the code 8 where no app knows the type. */
  open(file: SavedFile, contentType: string): Promise<void>;
}

export class BrowserFiles implements FilesPlugin {
  save(_directory: FileDirectory, name: string, content: Blob): Promise<SavedFile> {
    return Promise.resolve({ name, nativeURL: URL.createObjectURL(content) });
  }

  /** Its files go with the page. */
  removeFolder(): Promise<void> {
    return Promise.resolve();
  }

  open({ name, nativeURL }: SavedFile): Promise<void> {
    saveAs(name, nativeURL);
    return Promise.resolve();
  }
}

async function findDirectory(directory: FileDirectory) {
  const { Directory } = await import('@capacitor/filesystem');
  return {
    DOCUMENTS: Directory.Documents,
    CACHE: Directory.Cache,
    EXTERNAL_CACHE: Directory.ExternalCache,
  }[directory];
}

class NativeFiles implements FilesPlugin {
  async save(
    directory: FileDirectory,
    name: string,
    content: Blob,
    folder?: string,
  ): Promise<SavedFile> {
    const { Filesystem } = await import('@capacitor/filesystem');
    const { uri } = await Filesystem.writeFile({
      path: folder ? `${folder}/${name}` : name,
      data: await readAsBase64(content),
      directory: await findDirectory(directory),
      recursive: true,
    });
    return { name, nativeURL: uri };
  }

  async removeFolder(directory: FileDirectory, path: string): Promise<void> {
    const { Filesystem } = await import('@capacitor/filesystem');
    const folder = { directory: await findDirectory(directory), path };
    const isThere = await Filesystem.stat(folder).then(
      () => true,
      () => false,
    );
    if (isThere) await Filesystem.rmdir({ ...folder, recursive: true });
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
