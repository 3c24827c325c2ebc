/*
 * Draws the ticket page from the state alone: the till's own tickets as text, then a switch for
 * each channel if the shop has printer rules. Touches only dispatch actions; reducers change the
 * copies, and effects save or close the page. The save button appears only once printer rules are
 * loaded, because a commit without them does nothing.
 */
import { LoadedView } from '@/common_plugin/load';
import {
  goBackItem,
  KQButton,
  KQCupertinoPageScaffold,
  KQNavigationBar,
  KQSwitchCell,
} from '@/qelkitplugins_ui';
import type { ViewProps } from '@/toolkit/page_store';
import { SettingCard } from '../../../common/widget/setting_rows';
import style from './small_ticket_setting.module.css';
import { SmallTicketSettingAction, type SmallTicketSettingState } from './small_ticket_setting_state';
import { describeCopies, describeLocalRules, isOpen, ticketChannels } from './ticket_channels';

export const SmallTicketSettingView = ({ state, dispatch }: ViewProps<SmallTicketSettingState>) => (
  <KQCupertinoPageScaffold
    navigationBar={
      <KQNavigationBar
        title="小票设置"
        leadingItems={[goBackItem(() => dispatch(SmallTicketSettingAction.back()))]}
      />
    }
    backgroundColor="var(--kq-fill)"
    foot={
      state.rules.value?.cloud && (
        <KQButton
          title="保存"
          size="large"
          type="fill"
          expanded
          onPressed={() => dispatch(SmallTicketSettingAction.commit())}
        />
      )
    }
  >
    <LoadedView of={state.rules} dispatch={dispatch}>
      {({ local, cloud }) => (
        <div className={style.rows}>
          <SettingCard title="请去PC后台设置小票张数与自动打印开关">
            {local.length > 0 && (
              <div className={style.local}>
                <h3>打印收银机订单</h3>
                <p>{describeLocalRules(local)}</p>
              </div>
            )}
            {cloud &&
              ticketChannels.map((channel, index) => {
                // Copies are matched to channels by index, the same position that the reducer
                // writes to. Without an entry the switch is off and shows 0 copies.
                const copies = state.channels[index] ?? { shopping: 0, refund: 0 };
                // The subtitle and the switch share these copies, so 2 and 0 reads as on, while 0
                // and 0 reads as off.
                return (
                  <KQSwitchCell
                    key={channel.title}
                    title={channel.title}
                    subtitle={describeCopies(channel, copies)}
                    value={isOpen(copies)}
                    onChanged={(isOn) => dispatch(SmallTicketSettingAction.change({ channel, isOn }))}
                  />
                );
              })}
          </SettingCard>
        </div>
      )}
    </LoadedView>
  </KQCupertinoPageScaffold>
);
