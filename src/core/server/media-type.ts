/** The server takes a body only under the name of its kind. */
export const mediaType = (kind: string) => ({
  'Content-Type': `application/vnd.wqv.${kind}.v1+json`,
});
