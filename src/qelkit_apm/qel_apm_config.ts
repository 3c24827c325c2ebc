/*
 * Describes what the host may switch on, read from its JSON answer; a part that is present but
 * lacks `enable` is off.
 */
import { bool, list, model, modelOf, text } from '@/toolkit/model';

class Config extends model('Config', { enable: bool.or(false) }) {}

export class LaunchConfig extends model('LaunchConfig', { enable: bool.or(false) }) {}

/**
 * The default list counts only when the host sends none; `ChannelTracker.start` adds the tracker's
 * own channel in either case.
 */
export class ChannelConfig extends model('ChannelConfig', {
  enable: bool.or(false),
  /** Channels that are never measured. */
  blackList: list(text.required).or(['qel_eventtracker_plugin']),
}) {}

/** What the host wants measured. */
export class QelApmConfig extends model('QelApmConfig', {
  fps: modelOf(() => Config),
  launch: modelOf(() => LaunchConfig),
  channel: modelOf(() => ChannelConfig),
  network: modelOf(() => Config),
}) {}
