import { answers, mutation, text } from "./call";

export const printJobsCalls = {
  /** Puts every proof of the job that waits for our check up for the customer's approval, and answers how many. */
  "printJobs:sendAllToCustomer": mutation({ projectId: text }, answers<{ sent: number }>()),
};
