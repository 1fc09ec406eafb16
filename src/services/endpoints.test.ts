import { getProfileImageUrl } from './endpoints';

test('a picture of the profile', () => {
  const custom = () => getProfileImageUrl({ imageId: 'p/1', imageType: 'CUSTOM' });
  jest.useFakeTimers({ now: 0 });
  const first = custom();
  jest.setSystemTime(1000);

  expect(first).toMatch(/\/gateway\/user\/1\.0\/users\/image\/p%2F1\?time=Thu%20Jan%2001%201970[\w%:.,~-]+$/);
  expect(custom()).not.toBe(first);
  expect(getProfileImageUrl({ imageId: '7', imageType: 'AVATAR' })).toMatch(
    /\/gateway\/master\/1\.0\/master\/avatars\/image\/7$/,
  );
  expect(getProfileImageUrl({ imageType: 'AVATAR' })).toBe('');
});
