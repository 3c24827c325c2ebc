/*
 * Shows the kit's icons and pictures under their names. The lists come from the tables themselves,
 * so an entry added to one of them appears here without further work.
 */
import type { ReactNode } from 'preact/compat';
import type { GalleryEntry } from '../../../../gallery/gallery_entry';
import { KQIcon } from './kq_icon';
import { KQIcons } from './kq_icons';
import { KQPicture } from './kq_picture';
import { controlPictures } from './pictures/control_pictures';
import { emptyPictures } from './pictures/empty_pictures';
import { guidePictures } from './pictures/guide_pictures';

/**
 * `Object.keys` is typed as plain strings; the cast keeps the names usable as keys of `KQIcons`
 * and as picture names.
 */
const names = <Table extends object>(table: Table) => Object.keys(table) as (keyof Table)[];

const frame = { display: 'inline-block', width: 120, marginBottom: 16, textAlign: 'center', fontSize: 11 };

/**
 * The names have no spaces, so a long one such as `checkbox_unselected_normal_v3` must be allowed
 * to break anywhere to stay within the 120 pixels.
 */
const Named = ({ name, children }: { name: string; children: ReactNode }) => (
  <div style={{ ...frame, verticalAlign: 'top' }}>
    {children}
    <div style={{ overflowWrap: 'anywhere' }}>{name}</div>
  </div>
);

const Icons = ({ size }: { size: number }) =>
  names(KQIcons).map((name) => (
    <Named key={name} name={name}>
      <KQIcon icon={KQIcons[name]} size={size} />
    </Named>
  ));

/**
 * Some pictures are drawn in white alone, such as `toast_success`, and would vanish on a white
 * page.
 */
const onDark = { background: '#808080' };

export default {
  title: 'Icon',
  states: {
    'size 16': () => <Icons size={16} />,
    'size 20': () => <Icons size={20} />,
    'size 32': () => <Icons size={32} />,
    // `clear` has both a fill and a white cross, which shows that the colour reaches just the
    // fill.
    colours: () =>
      ['#1989fa', '#999', '#d41f15'].map((color) => (
        <KQIcon key={color} icon={KQIcons.clear} color={color} />
      )),
    'pictures of controls': () => (
      <div style={onDark}>
        {names(controlPictures).map((name) => (
          <Named key={name} name={name}>
            <KQPicture name={name} />
          </Named>
        ))}
      </div>
    ),
    'guide arrows': () => (
      <div style={onDark}>
        {names(guidePictures).map((name) => (
          <Named key={name} name={name}>
            <KQPicture name={name} />
          </Named>
        ))}
      </div>
    ),
    'empty views': () => names(emptyPictures).map((name) => <KQPicture key={name} name={name} />),
  },
} satisfies GalleryEntry;
