/*
 * Edits the demo shop's settings, abilities and staff permissions in one section. Settings come
 * grouped by domain and are written with setSetting; abilities and permissions come from the menu
 * items and are both written with setMenuItem, by key.
 */
import { ABILITY_STATUS, setMenuItem, useMenuItems } from '../host/menu_items';
import { type SetSetting, setSetting, useSettings } from '../host/settings';
import { Choice, Switch } from '../view/controls';
import { panelSection } from './section';
import style from './shop_settings.module.css';

/**
 * Object keys are text, so they are turned back into numbers; otherwise no choice would equal an
 * ability's numeric status.
 */
const STATUS = Object.entries(ABILITY_STATUS).map(([status, text]) => [Number(status), text] as const);

function SettingRow({ of }: { of: SetSetting }) {
  const change = (value: unknown) => setSetting(of.name, value);
  // Choices go first: a setting that has them is shown as a choice even if its initial value is a
  // boolean.
  if (of.choices) return <Choice title={of.title} value={of.value} choices={of.choices} onChange={change} />;
  if (typeof of.initial === 'boolean')
    return <Switch title={of.title} on={of.value === true} onChange={change} />;
  // The type follows the initial value, not the current one, so a number stays a number after
  // editing: '12' is saved as 12, and an emptied field as 0.
  const read = (text: string) => (typeof of.initial === 'number' ? Number(text) : text);
  return (
    <label className={style.field}>
      <span>{of.title}</span>
      <input value={String(of.value ?? '')} onChange={(event) => change(read(event.currentTarget.value))} />
    </label>
  );
}

function ShopSettings() {
  const domains = useSettings();
  const { abilities, permissions } = useMenuItems();
  // The PERM_ prefix is cut from a permission's title alone; setMenuItem still gets the whole key.
  return (
    <>
      {domains.map(([domain, settings]) => (
        <section key={domain}>
          <h3 className={style.title}>{domain}</h3>
          {settings.map((of) => (
            <SettingRow key={of.name} of={of} />
          ))}
        </section>
      ))}
      <h3 className={style.title}>店铺能力</h3>
      {abilities.map(({ key, title, status }) => (
        <Choice
          key={key}
          title={title}
          value={status}
          choices={STATUS}
          onChange={(next) => setMenuItem(key, next)}
        />
      ))}
      {permissions.length > 0 && <h3 className={style.title}>员工权限</h3>}
      {permissions.map(({ key, granted }) => (
        <Switch
          key={key}
          title={key.replace(/^PERM_/, '')}
          on={granted}
          onChange={(next) => setMenuItem(key, next)}
        />
      ))}
    </>
  );
}

export default panelSection({ title: '店铺设置', order: 60, open: false, View: ShopSettings });
