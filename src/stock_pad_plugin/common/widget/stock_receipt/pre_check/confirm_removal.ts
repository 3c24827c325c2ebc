import { DialogButtonStyle, KQDialog } from '@/qelkitplugins_ui';

/** Asks before goods that cannot be sent are taken out of the order. */
export async function confirmRemoval(): Promise<boolean> {
  let isConfirmed = false;
  await KQDialog.showNormalDialog('当前商品会从已录入的商品中全部移除，确认移除当前商品？', null, [
    { title: '取消' },
    {
      title: '移除',
      style: DialogButtonStyle.main,
      onPressed: () => {
        isConfirmed = true;
      },
    },
  ]);
  return isConfirmed;
}
