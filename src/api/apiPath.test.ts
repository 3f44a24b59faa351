import { apiPath, apiQuery } from './apiPath';

test('encodes an id as a single path segment', () => {
  const pathOf = (id: string) => apiPath('/v1/cards/:id/x', { id });
  expect(pathOf('a/b?c #:id')).toBe('/v1/cards/a%2Fb%3Fc%20%23%3Aid/x');
  expect(pathOf('..a')).toBe('/v1/cards/..a/x');
});

test.each(['', '.', '..', undefined as unknown as string])('rejects %j as an id', (id) => {
  expect(() => apiPath('/v1/cards/:id/open', { id })).toThrow('Not an id');
});

test('leaves fields without a value out of the query', () => {
  expect(apiQuery({ lat: 0, name: 'a&b', gone: undefined, none: null })).toBe('?lat=0&name=a%26b');
  expect(apiQuery({ gone: undefined })).toBe('');
});
