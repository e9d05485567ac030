/** What the screen starts a job from. */
export type NewJobParams = {
  name?: string;
  /** The e-mail conversation that the job is made from. */
  threadId?: string;
  /** "1" when that is on another job, which it leaves for this one. */
  instead?: string;
  customerId?: string;
  customerName?: string;
  productId?: string;
  productName?: string;
};

/** A record that was picked for the new job. */
export interface Picked {
  _id: string;
  name: string;
}

export const pickedFrom = (id: string | undefined, name: string | undefined, otherwise: string): Picked | undefined =>
  id ? { _id: id, name: name || otherwise } : undefined;
