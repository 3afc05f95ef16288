import { PickerField } from '@app/components/formRow';
import { PickedRow } from '@app/components/sealForm/rows';

interface RowProps {
  title: string;
  value?: string;
  options: readonly string[];
  onChoose: (option: string) => void;
  onOpen?: () => void;
}

export function OptionPickerRow({ title, value, options, onChoose, onOpen }: RowProps) {
  // Before the others are there, the present one is all there is.
  const offered = options.length || !value ? options : [value];
  return (
    <PickerField
      cols={1}
      title={title}
      data={offered.map((label) => ({ label, value: label }))}
      value={value ? [value] : undefined}
      onOk={([chosen]) => onChoose(String(chosen))}
      onOpen={onOpen}
    >
      <PickedRow text={title} value={value} />
    </PickerField>
  );
}
