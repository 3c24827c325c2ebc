import { useRef, useState } from 'preact/compat';
import { ImageUploadChannel } from '@/common_plugin/service/channel/image_upload_channel';
import { KQToast } from '@/qelkitplugins_ui';
import { HostError } from '@/toolkit/host_link';
import { useLatest } from '@/toolkit/use_latest';
import { DraggableContainer } from '../draggable/draggable_container';
import { AddCell, type AddState } from './add_cell';
import { ImageItemView } from './image_item_view';
import style from './image_upload_view.module.css';

interface Props {
  /** The addresses of the pictures. */
  urls: readonly string[];
  /** Told the new addresses, once for each thing that the clerk does. */
  onChanged(urls: string[]): void;
  maxNum: number;
  /** Stands below the pictures. */
  tips?: string | null;
  /** For the host: what the pictures are of. */
  bizType?: string | null;
}

/**
 * Pictures that the clerk adds from the host's camera and album, looks at, sorts and deletes:
 *
 *     <ImageUploadView urls={state.photos} onChanged={(urls) => dispatch(Action.changePhotos(urls))} maxNum={5} />
 */
export function ImageUploadView(props: Props) {
  const { onChanged, maxNum, tips } = props;
  const view = useRef<HTMLDivElement>(null);
  const urls = props.urls.filter(Boolean);
  const keys = keysOf(urls);
  const [addState, add] = useAdding(view, { ...props, urls });
  const preview = (index: number) =>
    ImageUploadChannel.previewPic(urls, index).catch((error) =>
      KQToast.showError(view.current, HostError.of(error).message),
    );
  return (
    <div ref={view} className={style.view}>
      <DraggableContainer
        className={style.pictures}
        keys={keys}
        onChanged={(order) => onChanged(order.map((key) => urls[keys.indexOf(key)] as string))}
      >
        {urls.map((url, index) => (
          <ImageItemView
            key={keys[index]}
            id={keys[index] as string}
            url={url}
            name={`图片 ${index + 1}`}
            onTap={() => preview(index)}
            onDelete={() => onChanged(urls.filter((_, other) => other !== index))}
          />
        ))}
        {urls.length < maxNum && <AddCell state={addState} onTap={add} />}
      </DraggableContainer>
      {tips && <p className={style.tips}>{tips}</p>}
    </div>
  );
}

/** A key for each picture that it keeps wherever it stands, also when one of them is there twice. */
function keysOf(urls: readonly string[]) {
  const seen = new Map<string, number>();
  return urls.map((url) => {
    const count = (seen.get(url) ?? 0) + 1;
    seen.set(url, count);
    return `${count} ${url}`;
  });
}

/** Milliseconds after which a tap asks the host anew: it may have lost the clerk's choice, and never answer. */
const patience = 60_000;

function useAdding(view: { readonly current: HTMLElement | null }, props: Props) {
  const [state, setState] = useState<AddState>('ready');
  // The clerk may delete and sort while pictures are on their way.
  const latest = useLatest(props);
  const askedAt = useRef(0);
  const add = async () => {
    const anchor = view.current;
    const now = performance.now();
    if (state === 'uploading' && now - askedAt.current < patience)
      return KQToast.show(anchor, '正在上传中...');
    askedAt.current = now;
    const end = (next: AddState) => askedAt.current === now && setState(next);
    setState('uploading');
    try {
      const { urls, maxNum, bizType } = latest.current;
      const chosen = await ImageUploadChannel.selectPic(maxNum - urls.length, bizType);
      place(anchor, chosen, latest.current);
      end(chosen.includes('') ? 'failed' : 'ready');
    } catch (error) {
      end('failed');
      KQToast.showError(anchor, `图片上传失败：${HostError.of(error).message}`);
    }
  };
  return [state, add] as const;
}

/** Puts uploaded pictures behind those that are there, and says which could not be. */
function place(anchor: HTMLElement | null, chosen: string[], { urls, maxNum, onChanged }: Props) {
  const uploaded = chosen.filter(Boolean);
  const placed = uploaded.slice(0, Math.max(0, maxNum - urls.length));
  if (placed.length > 0) onChanged([...urls, ...placed]);
  const failed = chosen.length - uploaded.length;
  if (failed > 0) KQToast.showError(anchor, `${failed} 张图片上传失败，请重试`);
  else if (placed.length < uploaded.length) KQToast.show(anchor, '已到达最大数量');
}
