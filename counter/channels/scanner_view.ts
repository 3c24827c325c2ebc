/*
 * Carries out the app's calls about a scanner view as changes to the camera list of the host.
 */
import { changeCamera, createCamera, removeCamera, SCANNER_VIEW } from '../host/camera';
import { twin } from '../host/twin';

/**
 * The `+ 1` skips the underscore that `showToCamera` also writes: a channel ending in
 * `scannerview_7` gives 7.
 */
const idOf = (channel: string) => Number(channel.slice(SCANNER_VIEW.length + 1));

export default twin(SCANNER_VIEW, {
  create: (place) => createCamera({ ...place, scanning: false, code: null }),
  move: ({ id, ...place }) => changeCamera(id, place),
  remove: ({ id }) => removeCamera(id),
  // These two come on the channel of the one view.
  resumeScan: (_args, channel) => changeCamera(idOf(channel), { scanning: true }),
  pauseScan: (_args, channel) => changeCamera(idOf(channel), { scanning: false }),
});
