import { get, site } from '../routes';

const names: Record<string, { street: string; city: string; province: string; country: string }> = {
  en: { street: 'Al Mutanabbi Street', city: 'Baghdad', province: 'Baghdad Governorate', country: 'Iraq' },
  ar: { street: 'شارع المتنبي', city: 'بغداد', province: 'محافظة بغداد', country: 'العراق' },
  ku: { street: 'شەقامی موتەنەبی', city: 'بەغدا', province: 'پارێزگای بەغدا', country: 'عێراق' },
};

const part = (long_name: string, ...types: string[]) => ({ long_name, short_name: long_name, types });

/** Finds the same street wherever one looks. */
export const maps = site('/outside/maps', [
  get('/maps/api/geocode/json?latlng={0}&language={1}', ({ params: [, language] }) => {
    const { street, city, province, country } = names[language] ?? names.en;
    const place = [part(city, 'locality', 'political'), part(country, 'country', 'political')];
    return {
      status: 'OK',
      results: [
        {
          types: ['locality', 'political'],
          formatted_address: `${city}, ${country}`,
          address_components: place,
        },
        {
          types: ['route'],
          formatted_address: `${street}, ${city}, ${country}`,
          address_components: [
            part('12', 'street_number'),
            part(street, 'route'),
            part(province, 'administrative_area_level_1', 'political'),
            ...place,
          ],
        },
      ],
    };
  }),
]);
