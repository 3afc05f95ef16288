import { useBasicApi } from '@app/components/base/useBasicApi';
import type { PopupPage } from '@app/components/kit/PopupPage';
import { memo, useRef } from 'react';
import { View } from 'react-native';
import { ProfessionLinePopup, type ProfessionLineRole } from '../parts/ProfessionLinePopup';
import { TravelNote, TravelTextRow } from '../parts/rows';
import type { CostCenterEntry } from '../pick/records';

interface ProjectRowsProps {
  costCenter: Partial<CostCenterEntry>;
  /** What the applicant may do in the project; null until the server has told. */
  lines: readonly ProfessionLineRole[] | null;
  line: ProfessionLineRole | null;
  isLoading?: boolean;
  onProject: () => void;
  /** The lines are wanted, but not there. */
  onMissing: () => void;
  onLine: (line: ProfessionLineRole) => void;
}

/** The project that the trips serve, and what the applicant does in it. */
export const ProjectRows = memo(function ProjectRows(props: ProjectRowsProps) {
  const { costCenter, lines, line, isLoading, onProject, onMissing, onLine } = props;
  const { config, toast } = useBasicApi('travelApplication');
  const texts = config.TravelApplication;
  const popup = useRef<PopupPage>(null);

  const _chooseMajorLine = () => {
    if (!costCenter.costCenter_ProjectCode) toast('请选择项目');
    else if (!lines) onMissing();
    else if (!lines.length) toast('该项目没有可选专业线');
    else if (lines.length > 1) popup.current?.show();
  };

  return (
    <View style={{ marginTop: 10 }}>
      <TravelTextRow
        title={texts.project}
        value={costCenter.costCenter_ProjectName}
        placeholder={texts.projectPlaceholder}
        touchFun={onProject}
      />
      <TravelTextRow
        title="申请人所在项目专业线"
        value={line?.professionalLineRoleName}
        placeholder="请选择专业线"
        isLoading={isLoading}
        hasNoArrow={lines?.length === 1}
        touchFun={_chooseMajorLine}
      />
      <TravelNote>{texts.projectHint}</TravelNote>
      <ProfessionLinePopup ref={popup} data={lines ?? []} defaultSelect={line} selectCallback={onLine} />
    </View>
  );
});
