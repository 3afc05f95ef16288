import { DividerLine, PickerField } from '@app/components/formRow';
import { globals } from '@app/services/globals';
import { View } from 'react-native';
import { SelectValueRow, TravelNote } from '../parts/rows';
import { TripReasonInput } from '../parts/TripReasonInput';
import type { TravelInitData } from '../pick/records';
import { type BusinessTripForm, canBeSpecial } from './application';

interface ReasonRowsProps {
  entries: BusinessTripForm;
  enter: (change: () => Partial<BusinessTripForm>) => void;
  /** The categories are wanted, but not there. */
  onMissing: () => void;
}

const specialNote =
  '出差一线城市（北上广深），或因陪同，参观，访问等事项，需入住特定酒店，超过差旅住宿标准时，应在出差申请中说明情况，经审批后，住宿费用可在相应标准基础上，上浮不超过10%';

/** Why the applicant travels, and whether that may cost more than usual. */
export function ReasonRows({ entries, enter, onMissing }: ReasonRowsProps) {
  const { businessTripReasonType, businessTripReason, isExceedingStandard } = entries;
  const types: TravelInitData['businessTripReasonTypes'] =
    globals.businessTripInfo?.businessTripReasonTypes ?? [];
  return (
    <View id="reason" style={{ marginTop: 10 }}>
      <TripReasonInput
        tripReason={types.map(({ name }) => name)}
        selectValue={businessTripReasonType.name}
        onDone={(name) =>
          enter(() => ({ businessTripReasonType: types.findLast((type) => type.name === name) }))
        }
        onMissing={onMissing}
        reason={businessTripReason}
        onChangeText={(text) => enter(() => ({ businessTripReason: text }))}
      />
      {canBeSpecial(entries) && (
        <>
          <DividerLine />
          <PickerField
            title="是否特殊事项"
            data={[
              { label: '否', value: 0 },
              { label: '是', value: 1 },
            ]}
            cols={1}
            value={[isExceedingStandard]}
            onOk={([chosen]) => enter(() => ({ isExceedingStandard: chosen ? 1 : 0 }))}
          >
            <SelectValueRow title="是否特殊事项*" value={isExceedingStandard ? '是' : '否'} />
          </PickerField>
          <TravelNote>{specialNote}</TravelNote>
        </>
      )}
    </View>
  );
}
