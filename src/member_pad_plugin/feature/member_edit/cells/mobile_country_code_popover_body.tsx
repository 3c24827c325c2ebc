/*
 * Lists calling codes below a search field and reports the pressed one. The search text lives in a
 * controller, and useText draws the list again as it changes. Filtering happens here on the codes
 * passed in, without asking the server.
 */
import { CupertinoTextField, KQIcon, KQIcons, usePress } from '@/qelkitplugins_ui';
import { useText, useTextEditingController } from '@/toolkit/text';
import type { CountryCode } from '../model/member_edit_model';
import style from './mobile_country_code_popover_body.module.css';

interface Props {
  codes: readonly CountryCode[];
  /**
   * Null comes from an entry that has a name but no code.
   */
  onChoose(code: string | null): void;
}

/** Calling codes to search by number or region. */
export function MobileCountryCodePopoverBody({ codes, onChoose }: Props) {
  const search = useTextEditingController('');
  const sought = useText(search).trim().toLowerCase();
  // Either field may match, in part and in any case: "86" finds "+86". An empty search is
  // contained in every string, so the whole list shows at first, except for entries with neither
  // name nor code.
  const found = codes.filter(({ name, code }) =>
    [name, code].some((text) => text?.toLowerCase().includes(sought)),
  );
  return (
    <div className={style.body}>
      <div className={style.top}>
        <div className={style.search}>
          <KQIcon icon={KQIcons.search} size={16} />
          <CupertinoTextField
            controller={search}
            className={style.field}
            placeholder="搜索区号/地区"
            aria-label="搜索区号/地区"
          />
        </div>
      </div>
      <ul>
        {found.map((country) => (
          <li key={`${country.name} ${country.code}`}>
            <Row country={country} onChoose={onChoose} />
          </li>
        ))}
      </ul>
      {found.length === 0 && <p className={style.none}>未找到区号</p>}
    </div>
  );
}

const Row = ({ country, onChoose }: { country: CountryCode; onChoose: Props['onChoose'] }) => (
  <button type="button" className={style.row} {...usePress(() => onChoose(country.code))}>
    {`${country.name ?? ''} ${country.code ?? ''}`}
  </button>
);
