/** Numbers of ten digits. The amount is in IQD, or in tenths of a GB. */
export type Gift = { amount: number; source: string; target: string };

export type TransferOfferRequest = {
  OfferRequestArray: [{ Attr: Record<string, number | string>; CatalogItemId: string; endTime?: string }];
};

export const CREDIT_GIFT_ITEM = '169';
const DATA_GIFT_ITEM = '512';

const attributes = ({ source, target }: Gift, Amount: number, charges: Record<string, number | string>) => ({
  Amount,
  ChannelId: 'APP',
  ...charges,
  Remarks: 'Test',
  SourceMSISDN: source,
  TargetMSISDN: target,
});

export const creditGiftBody = (gift: Gift): TransferOfferRequest => {
  const Attr = attributes(gift, gift.amount, { CurrencyGrant: gift.amount, CurrencyCharge: gift.amount });
  return { OfferRequestArray: [{ Attr, CatalogItemId: CREDIT_GIFT_ITEM }] };
};

/** The data lasts as long as the receiver's plan. */
export const dataGiftBody = (gift: Gift, endTime: string | undefined): TransferOfferRequest => {
  const megabytes = (gift.amount * 1024) / 10;
  const Attr = attributes(gift, megabytes, { DataGrant: megabytes, DataCharge: String(megabytes) });
  return { OfferRequestArray: [{ Attr, CatalogItemId: DATA_GIFT_ITEM, endTime }] };
};
