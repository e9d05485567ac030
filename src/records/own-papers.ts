/** A paper that the business has made up itself, for every job. */
export interface OwnPaper {
  id: string;
  name: string;
}
