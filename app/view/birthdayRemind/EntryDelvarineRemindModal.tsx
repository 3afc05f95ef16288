import { globals } from '@app/services/globals';
import { designOf } from './anniversaryDesigns';
import { FirstYearsCard } from './FirstYearsCard';
import { GreetingModal } from './GreetingModal';
import { GreetingStage } from './GreetingStage';
import { goOnToVersionCheck, isBirthdayOnAnniversary, showBirthdayModal } from './greetings';
import { MilestoneCard } from './MilestoneCard';

interface EntryProps {
  /** Years of service; the empty text or 0 on the first day. */
  data?: string | number;
  /** The user opened it from the work tab. */
  clickActivate?: boolean;
}

/** Full-screen greeting on the anniversary of the day on which the user joined. */
export class EntryDelvarineRemindModal extends GreetingModal<EntryProps> {
  protected registeredName = 'EntryDelvarineRemindModal';
  protected list = 'hideEntryDelvarineRemind' as const;

  protected goOn() {
    if (this.props.clickActivate || globals.isModalGoingShare) return;
    if (isBirthdayOnAnniversary()) void showBirthdayModal();
    else goOnToVersionCheck();
  }

  protected renderCard() {
    if (!globals.userInfo) return null;
    const { data = '' } = this.props;
    const design = designOf(data);
    return (
      <GreetingStage hideModal={this._hideModal}>
        {design ? <MilestoneCard design={design} years={data} /> : <FirstYearsCard years={data} />}
      </GreetingStage>
    );
  }
}
