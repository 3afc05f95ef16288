/** Address book tab. */
export const loadTab = () => import('./directory/AddressBookTabPage').then((m) => m.AddressBookTabPage);
