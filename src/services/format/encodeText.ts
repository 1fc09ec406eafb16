/**
 * Makes a text from outside fit for one place of an address, once, where the address is built.
 * Letters, digits and - . _ ~ @ , : stay as they are, so that ordinary addresses stay the same letter for letter.
 */
export const encodeText = (text: string | number | null | undefined) =>
  encodeURIComponent(String(text))
    .replace(/%(40|2C|3A)/g, decodeURIComponent)
    .replace(/[!'()*]/g, mark => `%${mark.charCodeAt(0).toString(16).toUpperCase()}`);
