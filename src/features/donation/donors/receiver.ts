/** Whom donations go to: a campaign, or somebody with all their campaigns. */
export type Receiver = { readonly donateTargetId: string } | { readonly userId: string };
