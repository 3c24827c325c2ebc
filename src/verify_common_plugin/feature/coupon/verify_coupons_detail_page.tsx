/*
 * Shows the record of one verified coupon or promo code, found by its id or by its code. The state
 * reads the page arguments and prepares the load only if one of the two is there; otherwise the
 * page stays empty. The type argument chooses which kind of record is requested and which picture
 * is shown. Fields that the record lacks are turned into empty texts or defaults while drawing.
 */
import { LoadedView, loads } from '@/common_plugin/load';
import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { idOrText, isObject, text } from '@/toolkit/model';
import { page, pageState, type ViewProps } from '@/toolkit/page_store';
import { InfoRows } from '../../widget/info_rows';
import { RecordPage } from '../../widget/record_page';
import { VerifyPicture } from '../../widget/verify_picture';
import { CouponsType, type VerifyCouponsDetail } from '../scan_verify/model/verify_coupons_detail';
import { VerifyScanService } from '../scan_verify/service/verify_scan_service';
import { recordThreshold, shortRecordValue, verifyTypeText } from './coupon_texts';
import style from './verify_coupons_detail_page.module.css';

const detail = loads('detail', async ({ state }: { state: VerifyCouponsDetailState }) => {
  const { isCoupons, recordId, code } = state;
  const type = isCoupons ? CouponsType.card : CouponsType.code;
  // The id wins when both are given. The load is prepared only when isNamed holds, so without an
  // id there is a code here.
  return recordId !== null
    ? VerifyScanService.couponVerifyDetail(type, recordId)
    : VerifyScanService.couponVerifyDetailByCode(type, code ?? '');
});

class VerifyCouponsDetailState extends pageState('VerifyCouponsDetailPage', {
  type: text,
  recordId: idOrText.lenient,
  code: text,
}) {
  /**
   * Field initialisers run after super() returns, so isNamed can already read recordId and code.
   * The name on the right is the loader above, not this field.
   */
  detail = this.isNamed ? detail.initial() : detail.idle();

  constructor(args: Record<string, unknown>) {
    // A type given directly wins; otherwise it is taken from data, so { data: { type: 'card' } }
    // also ends up as card.
    super({ ...args, type: args.type ?? (isObject(args.data) ? args.data.type : null) });
  }

  /** Without an id or a code there is no record to show. */
  get isNamed() {
    // An id of 0 still counts, as it is compared with null, while an empty code does not.
    return this.recordId !== null || !!this.code;
  }

  get isCoupons() {
    // Any other type, or none, is treated as a promo code.
    return this.type === 'card';
  }
}

/**
 * Only 1 is a success; null stays blank rather than being shown as a failure.
 */
const stateText = ({ state }: VerifyCouponsDetail) =>
  state === null ? '' : state === 1 ? '验证成功' : '验证失败';

const timeText = ({ createdAt }: VerifyCouponsDetail) =>
  createdAt === null ? '' : DateFormatUtils.formatDate(createdAt, 'yyyy.MM.dd  HH:mm:ss');

const VerifyCouponsDetailView = ({ state, dispatch }: ViewProps<VerifyCouponsDetailState>) => (
  <RecordPage>
    {state.isNamed && (
      <LoadedView of={state.detail} dispatch={dispatch}>
        {(record) => (
          <>
            <InfoRows
              none=""
              rows={[
                ['核销员：', record.adminAccount],
                ['核销时间：', timeText(record)],
                ['当前状态：', stateText(record)],
                ['验证方式：', verifyTypeText(record)],
                ['交易号：', record.tradeNo],
              ]}
            />
            <section className={style.coupon}>
              <VerifyPicture name={state.isCoupons ? 'voucher' : 'code'} size={90} />
              <div>
                <h2>{record.title}</h2>
                <p>{shortRecordValue(record)}</p>
                <small>{record.verifyNum ?? 1} 张</small>
                <small>{recordThreshold(record)}</small>
              </div>
            </section>
          </>
        )}
      </LoadedView>
    )}
  </RecordPage>
);

/** The record of a verified coupon or promo code. */
export const VerifyCouponsDetailPage = page({
  initState: ({ args }) => new VerifyCouponsDetailState(args),
  view: VerifyCouponsDetailView,
  loads: [detail],
});
