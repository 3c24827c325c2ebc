import { BasicImgUploadItem, BasicInputItem, BasicTimeItem } from '@/common_plugin/widget/basic_item';
import type { InOutWay } from '../../../definition/in_out_way';
import type { ChangeDetail } from './stock_receipt_create_state';

interface HeaderFields {
  /** In milliseconds. */
  businessTime: number | null;
  attachmentPhotos: string[] | null;
  remark: string | null;
}

interface Props<Field extends keyof HeaderFields> {
  detail: Pick<HeaderFields, Field>;
  change: ChangeDetail<Pick<HeaderFields, Field>>;
}

interface VoucherProps extends Props<'attachmentPhotos'> {
  way: InOutWay;
  maxCount?: number;
  /** What pictures are wanted, where it isn't the usual sentence. */
  content?: string;
}

/** The row with the photos of an order, such as those of a delivery note. */
export const VoucherItem = ({
  way,
  detail,
  change,
  maxCount,
  content = `请上传${way}相关凭证，支持 png、jpg、jpeg 文件，单个文件不可大于 10M`,
}: VoucherProps) => (
  <BasicImgUploadItem
    title={`${way}凭证`}
    content={content}
    maxCount={maxCount}
    attachmentPhotos={detail.attachmentPhotos}
    onChanged={(attachmentPhotos) => change({ attachmentPhotos })}
  />
);

interface RemarkProps extends Props<'remark'> {
  placeholder?: string;
  maxLines?: number;
}

/** The row with the remark of an order. */
export const RemarkItem = ({
  detail,
  change,
  placeholder = '200个字以内(选填)',
  maxLines = 3,
}: RemarkProps) => (
  <BasicInputItem
    title="备注"
    placeholder={placeholder}
    maxLines={maxLines}
    lengthLimit={200}
    content={detail.remark}
    onChanged={(remark) => change({ remark })}
  />
);

interface AllProps extends Props<keyof HeaderFields> {
  way: InOutWay;
  /** Whether no later day than today can be chosen. */
  untilNow?: boolean;
  /** What is different about the photos. */
  photos?: Pick<VoucherProps, 'maxCount' | 'content'>;
}

/** The rows that most orders into and out of stock end with: day, photos and remark. */
export const DatePhotosAndRemark = ({ way, untilNow, photos, detail, change }: AllProps) => (
  <>
    <BasicTimeItem
      title={`${way}日期`}
      mode="date"
      untilNow={untilNow}
      value={detail.businessTime}
      onChanged={(businessTime) => change({ businessTime })}
    />
    <VoucherItem way={way} detail={detail} change={change} {...photos} />
    <RemarkItem detail={detail} change={change} />
  </>
);
