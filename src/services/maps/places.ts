import { addressParts, type MapAddress, type WithComponents } from './address';
import { askMaps } from './platform';
import { toPoint, type Point } from './points';

export type Suggestion = { place_id: string; description: string };
export type Place = { point: Point; description: string; address: MapAddress };

type Details = WithComponents & { geometry?: { location?: { lat: number; lng: number } } };

/** The places in Iraq that fit a text; none when the service does not tell. */
export const searchPlaces = async (input: string, language: string) => {
  const answer = await askMaps<{ predictions?: Suggestion[] }>('place/autocomplete', {
    input,
    language,
    components: 'country:iq',
  });
  return answer?.predictions?.filter(({ description }) => description) ?? [];
};

/** Where a suggested place is; nothing when the service does not tell. */
export const fetchPlace = async (
  { place_id, description }: Suggestion,
  language: string,
): Promise<Place | undefined> => {
  const answer = await askMaps<{ result?: Details }>('place/details', {
    place_id,
    language,
    fields: 'geometry,address_components',
  });
  const details = answer?.result ?? {};
  const { lat, lng } = details.geometry?.location ?? {};
  const point = toPoint({ latitude: lat, longitude: lng });
  return point && { point, description, address: addressParts(details) };
};
