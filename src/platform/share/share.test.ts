import { Share } from 'react-native';
import { share } from './share';

jest.mock('react-native-share', () => ({
  open: jest.fn().mockRejectedValue(new Error('not available')),
}));

test('a double tap opens one share sheet, and a failed one can be replaced at once', async () => {
  jest.useFakeTimers();
  // Android resolves before the sheet is visible.
  const sheet = jest.spyOn(Share, 'share').mockResolvedValue({
    action: Share.sharedAction,
    activityType: undefined,
  });
  expect(await Promise.all([share.text('gift'), share.text('gift')])).toEqual([true, false]);
  expect(await share.text('gift')).toBe(false);
  expect(sheet).toHaveBeenCalledTimes(1);
  jest.advanceTimersByTime(1000);
  await expect(share.picture('poster.jpg', 'find')).rejects.toThrow('not available');
  expect(await share.text('find')).toBe(true);
});
