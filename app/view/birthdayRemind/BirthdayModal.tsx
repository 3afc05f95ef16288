import { Images } from '@app/components/images';
import { BirthdayCard } from './BirthdayCard';
import { GreetingModal } from './GreetingModal';
import { GreetingSoundButton } from './GreetingSoundButton';
import { GreetingStage } from './GreetingStage';
import { goOnToVersionCheck } from './greetings';

const seasons = [Images.kvz_birthday_1, Images.kvz_birthday_2, Images.kvz_birthday_3, Images.kvz_birthday_4];

export const seasonPicture = (month = new Date().getMonth()) => seasons[Math.floor(month / 3)].source;

/** Full-screen greeting on the user's birthday. */
export class BirthdayModal extends GreetingModal {
  protected registeredName = 'BirthdayModal';
  protected list = 'hideBirthdayModalUserArray' as const;
  protected goOn = goOnToVersionCheck;

  protected renderCard() {
    return (
      <GreetingStage
        hideModal={this._hideModal}
        corner={<GreetingSoundButton style={{ position: 'absolute', top: 40, right: 20 }} />}
      >
        <BirthdayCard bg_img={seasonPicture()} />
      </GreetingStage>
    );
  }
}
