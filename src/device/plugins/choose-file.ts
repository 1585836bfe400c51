/** The browser's own chooser; undefined when the visitor takes nothing. */
export const chooseFile = (accept: string): Promise<File | undefined> =>
  new Promise((resolve) => {
    const chooser = document.createElement('input');
    Object.assign(chooser, { type: 'file', accept });
    const finish = () => resolve(chooser.files?.[0]);
    chooser.addEventListener('change', finish);
    chooser.addEventListener('cancel', finish);
    chooser.click();
  });
