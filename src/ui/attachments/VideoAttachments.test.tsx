/*
 * Draws the list with three videos, of which just the first has both an address and the ready
 * status, and presses its rows and menu. Navigation is replaced by a mock, so opening the player
 * shows up as a recorded call.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { VideoStatus } from '#/core/api/schema.generated';
import { VideoAttachments } from './VideoAttachments';

// Jest lifts this call above the imports, and lets the factory name an outer variable only if it
// begins with `mock`. The variable is read when a row renders, by which time it has been set.
jest.mock('#/core/routes/useTypedNavigation', () => ({ useTypedNavigation: () => ({ navigate: mockNavigate }) }));
const mockNavigate = jest.fn();

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/**
 * The name serves as both ids, which is why the last test expects 'No address' as the id to
 * delete.
 */
const video = (name: string, playbackUrl: string | null, videoStatus: VideoStatus) => ({
  name,
  playbackUrl,
  videoStatus,
  vacancyVideoAttachmentId: name,
  videoUploadId: name,
});
const videos = [
  video('Ready', 'https://videos.test/1', VideoStatus.ReadyForPlay),
  video('No address', null, VideoStatus.ReadyForPlay),
  video('Created', 'https://videos.test/2', VideoStatus.Created),
];

test('only what can be played opens the player', () => {
  render(<VideoAttachments videos={videos} />);
  for (const { name } of videos) fireEvent.press(screen.getByText(name));
  expect(mockNavigate.mock.calls).toEqual([
    ['VIDEO_PLAYER_SCREEN', expect.objectContaining({ videoUrl: 'https://videos.test/1' })],
  ]);
});

// `handleDelete` is passed, yet `playableOnly` outweighs it: the one button left is the line of
// 'Ready', which bears no label of its own.
test('a list of what can be played has nothing else and no way to delete', () => {
  render(<VideoAttachments videos={videos} playableOnly handleDelete={jest.fn()} />);
  expect(screen.getAllByRole('button').map(({ props }) => props.accessibilityLabel)).toEqual([undefined]);
  expect(screen.getByText('Ready')).toBeOnTheScreen();
});

test('a video can be removed', () => {
  const handleDelete = jest.fn();
  render(<VideoAttachments videos={videos.slice(1, 2)} handleDelete={handleDelete} />);
  fireEvent.press(screen.getByRole('button', { name: 'Show actions' }));
  fireEvent.press(screen.getByText('Remove'));
  expect(handleDelete.mock.calls).toEqual([['No address']]);
});
