/*
 * Draws the rows, upload list and player for files and videos from fixed data, so that each state
 * can be seen without a server's answer. The file links are data URLs that carry their own
 * content; only the film has a web address. `ready` is the base for the other video and for the
 * player's route, so a change to it shows in several examples.
 */
import { NavigationRouteContext } from '@react-navigation/native';
import { VideoStatus } from '#/core/api/schema.generated';
import { VIDEO_PLAYER_SCREEN } from '#/core/routes/routeNames';
import { AbsenceFileUpload } from '../attachments/AbsenceFileUpload';
import { FileAttachments } from '../attachments/FileAttachments';
import { FileRow } from '../attachments/FileRow';
import { VideoPlayer } from '../attachments/VideoPlayer';
import { VideoRow } from '../attachments/VideoRow';
import { State } from './State';
import type { GallerySection } from './section';

/**
 * The rows still need something to call when pressed, but nothing here changes: the deleting,
 * failed and half-done states are fixed props.
 */
const doNothing = () => {};

/**
 * Each name is also the id, so names must differ. It is encoded because a URL can't hold spaces as
 * they are: 'Lesson plan.pdf' becomes `data:text/plain,Lesson%20plan.pdf`.
 */
const files = ['Lesson plan.pdf', 'A very long name of a file that finds no room in one line.docx'].map((name) => ({
  id: name,
  fileUpload: { uploadedFileName: name, originalFileDownloadUrl: `data:text/plain,${encodeURIComponent(name)}` },
}));
const ready = {
  name: 'Welcome to room 12',
  playbackUrl: 'https://velmora.com/film.mp4',
  videoStatus: VideoStatus.ReadyForPlay,
  vacancyVideoAttachmentId: '1',
  videoUploadId: '1',
};
/**
 * The playback address is kept, so apart from the name only the status sets this video apart from
 * `ready`.
 */
const waiting = { ...ready, name: 'Still being processed', videoStatus: VideoStatus.Created };

/**
 * VideoPlayer is drawn without props. What it should play reaches it as route params, through the
 * context from which React Navigation's `useRoute` reads.
 */
const route = { key: 'player', name: VIDEO_PLAYER_SCREEN, params: { videoUrl: ready.playbackUrl, name: ready.name } };

const Attachments = () => (
  <>
    <State name="FileAttachments: press to download">
      <FileAttachments attachments={files} />
    </State>
    <State name="FileRow: being downloaded, closed meanwhile">
      <FileRow name="Lesson plan.pdf" progress={40} disabled onPress={doNothing} />
      <FileRow name="Seating chart.pdf" disabled onPress={doNothing} />
    </State>
    <State name="AbsenceFileUpload: files there, one being deleted, one that can't be, one on its way and one that failed">
      <AbsenceFileUpload
        fileAttachments={[
          { uploadId: '1', name: 'Lesson plan.pdf', url: 'data:text/plain,plan' },
          { uploadId: '2', name: 'Old plan.pdf', isDeleting: true },
          { uploadId: '3', name: 'Seating chart.pdf', error: 'This file is locked.' },
        ]}
        uploads={[
          { id: '4', names: ['Doctor’s note.pdf'] },
          { id: '5', names: ['Photo.jpg', 'Second photo.jpg'], error: 'Your device is offline.' },
        ]}
        editDisabled={false}
        onUpload={doNothing}
        onDelete={doNothing}
      />
    </State>
    <State name="VideoRow: playable, not yet, with a way to remove it">
      <VideoRow video={ready} />
      <VideoRow video={waiting} />
      <VideoRow video={ready} handleDelete={doNothing} />
    </State>
    <State name="VideoPlayer" height={300}>
      <NavigationRouteContext value={route}>
        <VideoPlayer />
      </NavigationRouteContext>
    </State>
  </>
);

/**
 * `Gallery` compares its `topic` with this title letter for letter.
 */
export const attachmentsGallery: GallerySection = {
  title: 'Attachments',
  ios: () => <Attachments />,
  android: () => <Attachments />,
};
