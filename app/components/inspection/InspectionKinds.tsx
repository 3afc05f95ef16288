import { SegmentedControl } from '../kit/SegmentedControl';

interface InspectionKindsProps {
  /** 0 first inspections, 1 those that look again at what was found. */
  selected: number;
  width: number;
  onChange: (kind: number) => void;
}

/** In place of the title of a list of inspections. */
export const InspectionKinds = ({ selected, width, onChange }: InspectionKindsProps) => (
  <SegmentedControl
    values={['验房', '复验']}
    selectedIndex={selected}
    onChange={onChange}
    style={{ width }}
  />
);
