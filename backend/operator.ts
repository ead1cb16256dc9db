/** The account that answers for the operator. */
export const OPERATOR = "3";
