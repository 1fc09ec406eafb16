/** A result of the geocoder, or the details of a place. */
export type WithComponents = { address_components?: { long_name: string; types: string[] }[] | null };

/** A part that the source does not have is empty. */
export type MapAddress = { street: string; province: string; city: string; zip: string; country: string };

export const findAddress = ({ address_components }: WithComponents, type: string) =>
  address_components?.find(({ types }) => types.includes(type))?.long_name ?? '';

export const addressParts = (result: WithComponents): MapAddress => {
  const parts = (...types: string[]) => types.map(type => findAddress(result, type));
  return {
    street: parts('street_number', 'route').join(' ').trim(),
    province: parts('neighborhood', 'sublocality', 'administrative_area_level_2').join(' ').trim(),
    city: parts('locality', 'political', 'administrative_area_level_1').find(Boolean) ?? '',
    zip: findAddress(result, 'postal_code'),
    country: findAddress(result, 'country'),
  };
};
