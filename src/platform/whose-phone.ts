/** Whether people sign in here in turn who would each have a phone of their own. */
export const isPassedRound: boolean = false;
