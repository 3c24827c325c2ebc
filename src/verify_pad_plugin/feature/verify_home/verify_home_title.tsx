/*
 * Builds the title of the verification home page from the platforms that the state accepts, along
 * with a button for the history. The same list of platforms is exported for the input hint, so
 * title and hint name them alike and both change as the host's answers arrive.
 */
import { usePress } from '@/qelkitplugins_ui';
import {
  ThirdPartyPlatform,
  thirdPartyPlatforms,
} from '@/verify_common_plugin/feature/scan_verify/model/third_party_platform';
import { OWN_PLATFORM, PlatformBadges } from '@/verify_common_plugin/widget/platform_badges';
import type { VerifyHomeState } from './verify_home_state';
import style from './verify_home_view.module.css';

const { meituan, douyin, xiaohongshu, taobaoFlash, amap } = ThirdPartyPlatform;

/** The platforms whose codes the shop takes, in the order in which they are named. */
export const acceptedPlatforms = (state: VerifyHomeState) =>
  [meituan, douyin, xiaohongshu, taobaoFlash, amap]
    .filter((platform) => state.accepts(platform))
    .map((platform) => thirdPartyPlatforms[platform]);

interface Props {
  state: VerifyHomeState;
  onHistory: () => unknown;
}

export function VerifyHomeTitle({ state, onHistory }: Props) {
  const platforms = acceptedPlatforms(state);
  // The shop's own badge comes first, and one platform may add several. With no platform accepted,
  // the list is left unused and the plain heading shows instead.
  const badges = [OWN_PLATFORM, ...platforms.flatMap((platform) => platform.badges)];
  return (
    <div className={style.title}>
      {platforms.length === 0 ? (
        <h1>券码核销</h1>
      ) : (
        <>
          支持
          <PlatformBadges names={badges} />
          <h1>聚合核销</h1>
        </>
      )}
      <span className={style.line} />
      <button type="button" className={style.link} {...usePress(onHistory)}>
        核销记录
      </button>
    </div>
  );
}
