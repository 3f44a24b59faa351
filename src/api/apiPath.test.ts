import { apiPath, apiQuery } from './apiPath';

test('an id stays one part of the path', () => {
  expect(apiPath`/v1/cards/${'a/b?c #d'}/x`).toBe('/v1/cards/a%2Fb%3Fc%20%23d/x');
  expect(apiPath`/v1/cards/${'..a'}`).toBe('/v1/cards/..a');
});

test.each(['', '.', '..', undefined as unknown as string])('%j is no id', (id) => {
  expect(() => apiPath`/v1/cards/${id}/open`).toThrow('Not an id');
});

test('a query holds the fields that have a value', () => {
  expect(apiQuery({ lat: 0, name: 'a&b', gone: undefined, none: null })).toBe('?lat=0&name=a%26b');
  expect(apiQuery({ gone: undefined })).toBe('');
});
