import { bool, id, int, list, model, snakeKeys, text } from '@/toolkit/model';

/** What the list of what is to be sent is searched by; what is absent doesn't restrict it. Times in milliseconds. */
export class FulfilOrderSearchRequest extends model(
  'FulfilOrderSearchRequest',
  snakeKeys({
    pageNo: int.or(1),
    pageSize: int.or(20),
    deliveryEndTime: int,
    deliveryStartTime: int,
    endTime: int,
    expressType: int,
    fulfillStatus: int,
    orderType: int,
    searchField: text,
    selfFetchId: id,
    startTime: int,
    sort: int,
    expectedDeliveryTimeSort: int,
    produceLpnId: id,
    quickSearch: int,
    displayQuickSearch: int.or(1),
    feedbackState: int,
    isReminderStatus: bool,
    pickingTicketPrintState: int,
    fulfillSaleWay: text,
    processFlag: int,
    showAllTabFlag: int,
    fromOrderShipment: int.or(1),
    warehouseIds: list(id.required),
    shopLpnIds: list(id.required),
  }),
) {}
