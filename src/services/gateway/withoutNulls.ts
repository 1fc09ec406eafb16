/** For an answer that many screens read: what the server sent as `null` is left out, at every depth. */
export const withoutNulls = <Body>(body: Body): Body => {
  if (Array.isArray(body)) return body.filter(item => item !== null).map(withoutNulls) as Body;
  if (typeof body !== 'object' || body === null) return body;
  const fields = Object.entries(body).filter(([, value]) => value !== null);
  return Object.fromEntries(fields.map(([name, value]) => [name, withoutNulls(value)])) as Body;
};
