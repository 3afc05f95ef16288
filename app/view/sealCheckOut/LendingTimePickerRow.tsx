import { DatePicker } from '@app/components/kit/DatePicker';
import { PickedRow } from '@app/components/sealForm/rows';
import { services } from '@app/services/registry';
import { dateText, MINUTES } from '@app/services/tools/days';
import dayjs from 'dayjs';
import { useState } from 'react';
import { isKeeperThere } from './lending';

interface RowProps {
  title: string;
  /** YYYY-MM-DD HH:mm. */
  value: string;
  onChange: (value: string) => void;
}

const yearFrom = (years: number) => new Date().getFullYear() + years;

/** A time at which the keeper of a seal is there, in steps of half an hour. */
export function LendingTimePickerRow({ title, value, onChange }: RowProps) {
  const [isOpen, setOpen] = useState(false);
  const confirm = (date: Date) => {
    const time = dateText(date, MINUTES);
    // The picker stays: what was turned so far is nearly right.
    if (!isKeeperThere(time)) {
      services.utils.showMessage('请选择8:30~17:00时间段', 2);
      return;
    }
    onChange(time);
    setOpen(false);
  };
  return (
    <>
      <PickedRow text={title} placeholder="请选择时间" value={value} onPress={() => setOpen(true)} />
      <DatePicker
        visible={isOpen}
        title={title}
        minuteStep={30}
        value={dayjs(value.replaceAll('-', '/')).toDate()}
        minDate={new Date(yearFrom(-20), 1, 1)}
        maxDate={new Date(yearFrom(100), 11, 31)}
        onOk={confirm}
        onDismiss={() => setOpen(false)}
      />
    </>
  );
}
