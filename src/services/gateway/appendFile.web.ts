type LocalFile = Record<'uri' | 'name' | 'type', string>;

export const appendFile = async (form: FormData, part: string, { uri, name, type }: LocalFile) => {
  const bytes = await (await fetch(uri)).blob();
  form.append(part, new Blob([bytes], { type }), name);
};
