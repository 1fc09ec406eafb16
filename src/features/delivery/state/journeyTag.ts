// The service keeps an order's journey and request id behind the user's note: "ring twice # JOIN_QELO # 5001".

export type JourneyTag = { journey: string; requestId: string };

export const KYC_JOURNEY = 'KYC_FAILED||mPOS update rejected transaction';

/** The service may make a number of a note that is one. */
const split = (instructions: unknown) => String(instructions ?? '').split('#');

/** The journey and the request id behind a note. Both are empty without a tag. */
export const readJourneyTag = (instructions?: string | null): JourneyTag => {
  const [, journey, requestId] = split(instructions);
  if (requestId === undefined) return { journey: '', requestId: '' };
  return { journey: journey.trim(), requestId: requestId.trim() };
};

/** A "#" of the user's own would shift the tag, also one that the service adds later: it goes as its wide twin. */
export const writeInstructions = (note: string, tag?: JourneyTag) =>
  [note.replaceAll('#', '＃'), ...(tag ? [tag.journey, tag.requestId] : [])].join(' # ');

/** The note without its tag. */
export const getInstructions = (instructions?: string | null) => {
  const pieces = split(instructions);
  return pieces.length > 2 ? pieces.slice(0, -2).join('#').trim() : pieces.join('#');
};
