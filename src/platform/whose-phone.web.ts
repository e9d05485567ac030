/** One tab of the preview shows the app as this member of staff and then as that one. */
export const isPassedRound: boolean = true;
