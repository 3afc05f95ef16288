import { SelectRow } from '@app/components/inspection/roomRows';
import { DatePicker } from '@app/components/kit/DatePicker';
import { useState } from 'react';

const textOf = (day: Date) => `${day.getFullYear()} 年 ${day.getMonth() + 1} 月 ${day.getDate()} 日`;

interface DateRowProps {
  title: string;
  date: Date;
  onChange: (date: Date) => void;
}

export function DateRow({ title, date, onChange }: DateRowProps) {
  const [isOpen, setOpen] = useState(false);
  const close = () => setOpen(false);
  return (
    <>
      <SelectRow title={title} value={textOf(date)} onPress={() => setOpen(true)} />
      <DatePicker
        visible={isOpen}
        mode="date"
        title="选择日期"
        value={date}
        onChange={onChange}
        onOk={close}
        onDismiss={close}
      />
    </>
  );
}
