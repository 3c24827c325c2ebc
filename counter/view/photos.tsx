/*
 * Draws the host's two photo pages, an album to choose from and a preview to leaf through. Both
 * open through openNativePage and end with its close function: the album passes the chosen files,
 * the preview passes nothing.
 */
import { useState } from 'preact/compat';
import { parsePhotoUrl } from '@/common_plugin/utils/photo_url';
import { openNativePage } from '../host/native_pages';
import { photos } from '../host/photos';
import style from './photos.module.css';

const whole = { width: 0, height: 0 };

function Album({ maxNum, close }: { maxNum: number; close(files?: string[]): void }) {
  const [chosen, setChosen] = useState<string[]>([]);
  // The array keeps the order of choosing, which the number on each photo shows. At the limit
  // slice drops the newcomer: with maxNum 3 and three chosen, a fourth tap changes nothing. Taking
  // one out moves the later ones up.
  const toggle = (file: string) =>
    setChosen(
      chosen.includes(file) ? chosen.filter((other) => other !== file) : [...chosen, file].slice(0, maxNum),
    );
  return (
    <section className={style.page} role="dialog" aria-label="相册">
      <header className={style.bar}>
        <button type="button" onClick={() => close()}>
          取消
        </button>
        <h2>选择图片</h2>
        <button type="button" disabled={chosen.length === 0} onClick={() => close(chosen)}>
          完成（{chosen.length}/{maxNum}）
        </button>
      </header>
      <ul className={style.album}>
        {photos.map(({ title, file }) => (
          <li key={file}>
            <button
              type="button"
              aria-label={title}
              aria-pressed={chosen.includes(file)}
              onClick={() => toggle(file)}
            >
              <img src={file} alt="" />
              {chosen.includes(file) && <span>{chosen.indexOf(file) + 1}</span>}
            </button>
          </li>
        ))}
      </ul>
    </section>
  );
}

function Preview({ urls, first, close }: { urls: string[]; first: number; close(): void }) {
  // Counts from 0, while the heading shows one more. The next button wraps around: of 3 photos,
  // index 2 leads to (2 + 1) % 3 = 0.
  const [index, setIndex] = useState(first);
  return (
    <section className={style.page} role="dialog" aria-label="图片预览">
      <header className={style.bar}>
        <button type="button" onClick={close}>
          关闭
        </button>
        <h2>
          {index + 1}/{urls.length}
        </h2>
        <button type="button" onClick={() => setIndex((index + 1) % urls.length)}>
          下一张
        </button>
      </header>
      <img className={style.photo} src={parsePhotoUrl(urls[index] ?? null, whole)} alt="" />
    </section>
  );
}

/** The host's album; resolves with the files in the order of choosing, or null when it was left. */
export const choosePhotos = (maxNum: number) =>
  openNativePage('选择图片', { maxNum }, ({ close }) => <Album maxNum={maxNum} close={close} />) as Promise<
    string[] | null
  >;

/**
 * Only first is among the page's arguments; the urls reach Preview through the closure.
 */
export const showPhotos = (urls: string[], first: number) =>
  openNativePage('图片预览', { first }, ({ close }) => <Preview urls={urls} first={first} close={close} />);
