/** All values of the form begin where its longest label ends. */
export const look = { labelWidth: 90 };
