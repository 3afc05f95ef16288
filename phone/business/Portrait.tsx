import { photoOf } from './company';
import './people.css';

const groupSign =
  'M8 11a3 3 0 1 0 0-6 3 3 0 0 0 0 6zM2.5 18c0-3 2.500-4.500 5.500-4.500s5.500 1.500 5.500 4.500M15 11a2.600 2.600 0 1 0-1-5M16 13.500c3 .2 5 1.700 5 4.200';

const signs = {
  group: groupSign,
  organization:
    'M12 4v5M5 14v-2.500h14V14M12 9v5M9.500 4h5v5h-5zM2.500 14h5v5h-5zM9.500 14h5v5h-5zM16.500 14h5v5h-5z',
  label: 'M4 4h8l8.500 8.500-7.500 7.500L4 11.500zM8.200 8.200h.01',
  labels: 'M8 5h5.500l7 7-6 6M3.500 7h6l6.500 6.500-5.500 5.500-7-7zM6.800 10.300h.01',
  outside:
    'M9 11.500a3.200 3.200 0 1 0 0-6.400 3.200 3.200 0 0 0 0 6.400zM3 19c0-3.200 2.500-5 6-5s6 1.800 6 5M16 8h5M18.500 5.500v5',
  service: 'M4 12a8 8 0 0 1 16 0M4 12v4h3v-5H4zM20 12v4h-3v-5h3zM20 16c0 3-3 4-6 4',
  attendance: 'M12 20.500a8.500 8.500 0 1 0 0-17 8.500 8.500 0 0 0 0 17zM12 7.500V12l3 2',
  goal: 'M8 4h8v6a4 4 0 0 1-8 0zM8 5.500H4.500c0 3 1 4.800 3.700 5.200M16 5.500h3.500c0 3-1 4.800-3.700 5.200M12 14v3.500M8.500 20h7c0-1.600-1-2.500-3.500-2.500S8.500 18.400 8.500 20z',
  files: 'M3.500 6.500h6l2 2.500h9v10h-17z',
};
export type PortraitKind = keyof typeof signs;

const blank = 'data:image/gif;base64,R0lGODlhAQABAAAAACH5BAEKAAEALAAAAAABAAEAAAICTAEAOw==';

/** The face of a person, or the sign of a group, an organisation, a service. */
export const Portrait = ({ person, kind = 'group' }: { person?: string; kind?: PortraitKind }) =>
  person ? (
    <img
      className="portrait"
      src={photoOf(person)}
      alt=""
      loading="lazy"
      onError={({ currentTarget }) => {
        currentTarget.src = blank;
      }}
    />
  ) : (
    <em className={`portrait portrait-${kind}`}>
      <svg viewBox="0 0 24 24" fill="none" stroke="currentColor" strokeWidth="1.700" aria-hidden="true">
        <path d={signs[kind]} strokeLinecap="round" strokeLinejoin="round" />
      </svg>
    </em>
  );
