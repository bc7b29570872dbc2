import { truthy } from '#/core/utils/typing';

type Text = string | null;

export type Place = {
  name: Text;
  address?: { address1: Text; address2: Text; city: Text; state: Text; postalCode: Text } | null;
};

/** A school and its address on one line, as people read it and as maps find it. */
export const formatLocationAddress = ({ name, address }: Place) =>
  [name, address?.address1 || address?.address2, address?.city, address?.state, address?.postalCode]
    .filter(truthy)
    .join(', ');
