type LocalFile = Record<'uri' | 'name' | 'type', string>;

/** A phone reads the file by itself, when the form is sent. */
export const appendFile = async (form: FormData, part: string, file: LocalFile) =>
  form.append(part, file as unknown as Blob);
