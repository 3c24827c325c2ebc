import { useEffect, useState } from 'preact/compat';
import { RemoteAssistChannel } from '@/korvex_remote';
import { TabBarView, type TabController } from '@/qelkitplugins_ui';
import { GuidePicture, type GuidePictureName } from './guide_pictures';
import style from './remote_guide_carousel.module.css';

/** Where to tap in the system's own settings, a picture for each permission. */
export function RemoteGuideCarousel({ controller }: { controller: TabController }) {
  const control = useControlPicture();
  const images: GuidePictureName[] = ['recordScreen', control, 'floating'];
  return (
    <div className={style.carousel}>
      <TabBarView controller={controller}>
        {images.map((name) => (
          <GuidePicture key={name} name={name} />
        ))}
      </TabBarView>
      <div className={style.dots} aria-hidden="true">
        {images.map((name, index) => (
          <i key={name} data-current={index === controller.index || undefined} />
        ))}
      </div>
    </div>
  );
}

/** The settings of some makers' devices look different. */
function useControlPicture(): GuidePictureName {
  const [name, setName] = useState<GuidePictureName>('control');
  useEffect(() => {
    void Promise.all([RemoteAssistChannel.isMt(), RemoteAssistChannel.isSunMi()]).then(([isMt, isSunMi]) =>
      setName(isMt ? 'controlMt' : isSunMi ? 'controlSunmi' : 'control'),
    );
  }, []);
  return name;
}
