import { BasePage } from '@app/components/base';
import { type Kept, KeptEntries } from '@app/components/form/KeptEntries';
import { eventBus } from '@app/services/events';
import type { Refusal } from '@app/services/request/ask';
import type { Draft } from '@app/services/storage/draft';
import { tellOfBookings } from '../events';

interface BookingQuestion {
  url: string;
  body: object;
  /** Gets the code of the booking. */
  done: (code?: string) => void;
  /** What the user reads when the server gives no reason. */
  failure: (refusal: Refusal) => string;
}

/** What the forms of ordinary and of reception bookings have in common; `V` is what is entered. */
export abstract class BookingForm<P, S, V extends object> extends BasePage<'bookMeeting', P, S> {
  protected abstract draft: Draft<Kept<V>>;
  private isRefused = false;

  protected book({ url, body, done, failure }: BookingQuestion) {
    return this.submit<string>({
      url,
      body,
      accepted: () => {
        this.isRefused = false;
        void this.draft.drop();
        tellOfBookings();
      },
      done,
      failed: (_, refusal) => {
        this.isRefused = !!refusal.body;
        // Somebody else may have been faster: the room's day behind this page shows it.
        if (refusal.body) eventBus.emit('refreshMeetingData');
        this.toast(refusal.textOr(failure(refusal)), 3);
      },
    });
  }

  /** After a refusal the user goes back for another time, and need not enter all of it again. */
  protected renderKept(entries: V, onRestore: (entries: V) => void, changed?: string) {
    return (
      <KeptEntries
        draft={this.draft}
        of={changed}
        entries={entries}
        onRestore={onRestore}
        isSending={() => this.life.isBusy}
        isStillWanted={() => this.isRefused && !changed}
      />
    );
  }
}
