/** A company that the business can order from. */
export interface Supplier {
  _id: string;
  name: string;
  /** It was ordered from lately. */
  recent: boolean;
  /** It is marked as a supplier. */
  isSupplier: boolean;
}
