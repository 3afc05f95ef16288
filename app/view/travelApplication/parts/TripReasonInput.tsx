/*
 * Asks for the reason of a trip in two parts, a category and a free text, both held by the parent.
 * With categories at hand the row sits in a picker and the choice goes to `onDone`. Without them
 * the same row is a button that calls `onMissing` and asks the user to wait. The text field below
 * works in either case.
 */
import { PickerField } from '@app/components/formRow';
import { appConstants } from '@app/services/config';
import { services } from '@app/services/registry';
import { View } from 'react-native';
import { CountedText } from './CountedText';
import { SelectValueRow, TravelTextRow } from './rows';

interface TripReasonInputProps {
  /** Names of the categories; none until the server has told them. */
  tripReason: readonly string[];
  selectValue?: string;
  onDone: (name: string) => void;
  /** The categories are wanted, but not there. */
  onMissing: () => void;
  reason: string;
  onChangeText: (text: string) => void;
}

const texts = appConstants.TravelApplication;

/** Why somebody travels: a category, and the reason in their own words. */
export function TripReasonInput({
  tripReason,
  selectValue,
  onDone,
  onMissing,
  ...text
}: TripReasonInputProps) {
  // Shared by both branches, so the row keeps its title, value and hint when the categories
  // arrive.
  const row = { title: texts.tripReason, value: selectValue, placeholder: texts.tripReasonHint };
  // Tells the parent first, which can then load the categories; they reach this component through
  // `tripReason`.
  const ask = () => {
    onMissing();
    services.utils.showMessage('请等待获取出差原因类别！');
  };
  return (
    <View>
      {tripReason.length ? (
        <PickerField
          title="出差原因类别"
          data={tripReason.map((name) => ({ label: name, value: name }))}
          cols={1}
          value={selectValue ? [selectValue] : undefined}
          onOk={([name]) => onDone(`${name}`)}
        >
          <SelectValueRow {...row} />
        </PickerField>
      ) : (
        <TravelTextRow {...row} touchFun={ask} />
      )}
      <CountedText
        label={texts.tripReason}
        value={text.reason}
        placeholder={texts.tripReasonPlaceholder}
        onChangeText={text.onChangeText}
      />
    </View>
  );
}
