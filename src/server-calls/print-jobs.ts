import { answers, mutation, query, text } from "./call";

export const printJobsCalls = {
  /** The print files that Zovri made and wasn't sure of: somebody looks at them before the customer does. */
  "printJobs:toCheck": query({ projectId: text }, answers<{ fileId: string }[]>()),
  /** Puts one of them up for the customer's approval. `itemId` is the line or part that it is on. */
  "printJobs:sendToCustomer": mutation({ itemId: text, fileId: text }),
  /** Puts every proof of the job that waits for our check up for the customer's approval, and answers how many. */
  "printJobs:sendAllToCustomer": mutation({ projectId: text }, answers<{ sent: number }>()),
};
