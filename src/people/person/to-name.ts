/** Some have written their own name in small letters. */
export const toName = ({
  firstname = '',
  lastname = '',
}: {
  firstname?: string;
  lastname?: string;
}): string =>
  `${firstname} ${lastname}`
    .trim()
    .replace(/(?<=^|[\s-])\p{L}/gu, (letter) => letter.toUpperCase());
