/** The sample business sends to the preview without a push service between them. */
export const pushProjectId: string | undefined = "preview";
