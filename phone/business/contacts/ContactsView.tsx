/*
 * Shows the address book's tab, with a card for the person who is tapped. The view owns the trail
 * and lends it to Directory, so that the back key and the list move through the same places. Pages
 * that belong to the app are not opened here: an event on businessEvents asks for them. Since such
 * a page can't lie under the card, the card closes first and a listener brings it back later.
 */
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import type { ContactsViewProps } from '@app/services/native/types';
import { pageInFront } from '@app/services/router/rememberPage';
import { useEffect, useRef, useSyncExternalStore } from 'react';
import { View } from 'react-native';
import { BackHandler } from '../../backKey';
import { PageHeader } from '../../PageHeader';
import { openScreen } from '../../screen';
import { singly } from '../../singly';
import { type CompanyEntry, photoOf } from '../company';
import { Directory, useTrail } from '../directory';
import { businessEvents, chatLook, onLookChange } from '../im/state';
import { Portrait, type PortraitKind } from '../Portrait';
import '../im/chat.css';
import './contacts.css';

/** Pages of the app, which has them under these names. */
const entrances: Array<[name: string, actionName: string, kind: PortraitKind]> = [
  ['组织架构', 'organizationalStructure', 'organization'],
  ['我的部门', 'myDepartment', 'group'],
  ['我的标签', 'myLabel', 'label'],
  ['标签管理', 'labelList', 'labels'],
  ['外部联系人', 'externalContact', 'outside'],
];

/**
 * A link that can't be opened is dropped silently, and the tap then has no effect.
 */
const open = (link: string) => void host.Linking.openURL(link).catch(() => {});

/**
 * Expects an entry with a phone number, which ContactsView checks before it draws the button;
 * otherwise the link would read 'tel:undefined'.
 */
const CallButton = ({ displayName, phone }: CompanyEntry) => (
  <button
    type="button"
    className="contact-call"
    aria-label={`给${displayName}打电话`}
    onClick={() => open(`tel:${phone}`)}
  >
    <svg viewBox="0 0 24 24" fill="none" stroke="currentColor" strokeWidth="1.6" aria-hidden="true">
      <path
        d="M7.6 3.5 10 8.4 8 10.5a13 13 0 0 0 5.5 5.5l2.1-2 4.9 2.4c-.2 2.5-1.6 4.1-3.9 4.1C9.5 20.5 3.5 14.5 3.5 7.4c0-2.3 1.6-3.7 4.1-3.9Z"
        strokeLinejoin="round"
      />
    </svg>
  </button>
);

/**
 * Removes the listener for the record opened last, and does nothing before the first one. It
 * stands outside the component because the card is already closed while its record is on show.
 */
let awaitNoRecord = () => {};

function PersonCard({ person, onBack }: { person: CompanyEntry; onBack: () => void }) {
  const { id, displayName, position, fullPath, phone, email } = person;
  // The links are built before the filter runs, so a missing number briefly gives 'tel:undefined',
  // but that line is dropped along with its empty value.
  const lines = [
    ['手机', phone, `tel:${phone}`],
    ['邮箱', email, `mailto:${email}`],
  ].filter(([, value]) => value);
  /** The record is a page of the app, above which the card can't stay: it comes back when that is left. */
  const openRecord = () => {
    // The order counts: the card closes, the app is told, and only then is the front page read.
    // Whatever page is in front right after the event is the one whose leaving brings the card
    // back.
    onBack();
    businessEvents.emit({ actionName: 'addressBookDetail', data: { canshu: id, headUrl: photoOf(id) } });
    const record = pageInFront();
    // One that was closed otherwise, as by a sign-out, is awaited no longer.
    awaitNoRecord();
    // Other pages may be left in the meantime, for example one opened from the record, and these
    // are passed over. The listener removes itself before the card is shown, so it acts once.
    const { remove } = eventBus.addListener('pageLeft', (page) => {
      if (page !== record) return;
      remove();
      showPerson(person);
    });
    awaitNoRecord = remove;
  };
  return (
    <>
      <PageHeader title="" onBack={onBack} />
      <section className="contact-card">
        <Portrait person={id} />
        <h2>{displayName}</h2>
        <p>{position}</p>
        <p>{fullPath}</p>
      </section>
      {lines.map(([label, value, link]) => (
        <button type="button" className="contact-line" key={label} onClick={() => open(link!)}>
          {label}
          <span>{value}</span>
        </button>
      ))}
      <button type="button" className="contact-line" onClick={openRecord}>
        资料
        <span>常用联系人、标签与更多信息</span>
      </button>
      {id !== globals.userInfo?.id && (
        <button
          type="button"
          className="contact-talk"
          onClick={() => host.IMNativeModule.openP2PChat(id, displayName)}
        >
          发消息
        </button>
      )}
    </>
  );
}

/**
 * The look is read once, when the card opens; a later change of it doesn't reach an open card,
 * whereas ContactsView follows changes through onLookChange.
 */
const openPerson = singly((person: CompanyEntry) => {
  const { night } = chatLook();
  return openScreen<void>(night ? 'dark-page' : 'page', (screen) => (
    <div className="chat-list" data-night={night}>
      <PersonCard person={person} onBack={screen.cancel} />
    </div>
  ));
});

/**
 * Callers wait for no result, so a rejection is caught here and not left unhandled.
 */
const showPerson = (person: CompanyEntry) => void openPerson(person).catch(() => {});

/** The colleagues as the phone shows them in the tab of the address book. */
export default function ContactsView({ width, height, style }: ContactsViewProps) {
  const { night } = useSyncExternalStore(onLookChange, chatLook);
  const trail = useTrail();
  const view = useRef<HTMLDivElement>(null);
  // Without a dependency list the listener is replaced after every render. That is needed because
  // trail.back works with the way and the search text of the render it came from; an older one
  // would go back from a place already left. The handler answers true only if the view is visible
  // and a step back was made, and otherwise leaves the key to others.
  useEffect(() => {
    const backKey = BackHandler.addEventListener('hardwareBackPress', () => {
      // It stays mounted under other tabs and pages.
      return !!view.current?.checkVisibility({ visibilityProperty: true }) && trail.back();
    });
    return () => backKey.remove();
  });
  return (
    <View style={[{ width, height, overflow: 'hidden' }, style]}>
      <div className="chat-list contacts" data-night={night} ref={view}>
        <Directory
          trail={trail}
          onPerson={showPerson}
          endPerson={(person) => person.phone && <CallButton {...person} />}
          entrance={
            <nav className="chat-entries">
              {entrances.map(([name, actionName, kind]) => (
                <button
                  type="button"
                  className="chat-entry"
                  key={actionName}
                  onClick={() => businessEvents.emit({ actionName })}
                >
                  <Portrait kind={kind} />
                  {name}
                </button>
              ))}
            </nav>
          }
        />
      </div>
    </View>
  );
}
