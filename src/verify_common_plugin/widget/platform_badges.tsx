import style from './platform_badges.module.css';

/** The shop's own system. */
export const OWN_PLATFORM = '禾聚';

const colours: Record<string, string> = {
  [OWN_PLATFORM]: '#1989fa',
  大众点评: '#f56a00',
  美团: '#b58105',
  抖音: '#161823',
  小红书: '#e0203d',
  淘宝: '#d94f00',
  高德: '#0a74d1',
};

/** Round badges with the first characters of platforms, each overlapping the one before. */
export const PlatformBadges = ({ names, size = 28 }: { names: readonly string[]; size?: number }) => (
  <span className={style.badges} role="img" aria-label={names.join('、')}>
    {names.map((name) => (
      <span
        key={name}
        className={style.badge}
        style={{ width: size, height: size, fontSize: size / 2, color: colours[name] }}
      >
        {name[0]}
      </span>
    ))}
  </span>
);
