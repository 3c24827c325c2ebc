/*
 * Shows the controls of the app one at a time, with a menu of all entries and every state of the
 * chosen one. The chosen title is kept in the state and in the address, so a reload returns to it.
 */
import { Component, type ReactNode, render, useState } from 'preact/compat';
import '@/qelkitplugins_ui/common/base';
import { appLayers, Layers } from '@/toolkit/page_container';
import style from './gallery.module.css';
import type { GalleryEntry } from './gallery_entry';

/**
 * Vite puts the modules in at build time; with `import: 'default'` the values are the entries
 * themselves.
 */
const found = import.meta.glob('/src/**/*.gallery.tsx', { eager: true, import: 'default' });
const entries = Object.values(found as Record<string, GalleryEntry>).sort((a, b) =>
  a.title.localeCompare(b.title),
);

function Gallery() {
  // An empty hash falls back to the first entry. An unknown title finds none, and no states are
  // drawn.
  const [title, setTitle] = useState(decodeURIComponent(location.hash.slice(1)) || entries[0]?.title);
  const entry = entries.find((other) => other.title === title);
  const choose = (next: string) => {
    setTitle(next);
    // Replaces the address, so that browsing the menu leaves no trail for the back button.
    history.replaceState(null, '', `#${encodeURIComponent(next)}`);
  };
  return (
    <div className={style.gallery}>
      <nav className={style.menu}>
        {entries.map((other) => (
          <button
            key={other.title}
            type="button"
            aria-current={other === entry || undefined}
            onClick={() => choose(other.title)}
          >
            {other.title}
          </button>
        ))}
      </nav>
      <main key={title} className={style.states}>
        {Object.entries(entry?.states ?? {}).map(([name, State]) => (
          <section key={name} className={style.state} data-state={name}>
            <h2>{name}</h2>
            <Guard>
              <State />
            </Guard>
          </section>
        ))}
      </main>
    </div>
  );
}

/**
 * Stands around each state by itself: one that throws shows its error, and the others are still
 * drawn.
 */
class Guard extends Component<{ children: ReactNode }, { error: unknown }> {
  override state = { error: null as unknown };
  static override getDerivedStateFromError = (error: unknown) => ({ error });
  override render() {
    return this.state.error ? <pre>{String(this.state.error)}</pre> : this.props.children;
  }
}

render(
  <Layers stack={appLayers}>
    <Gallery />
  </Layers>,
  document.getElementById('root') as HTMLElement,
);
