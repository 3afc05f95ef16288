import dayjs from 'dayjs';
import { useEffect, useState } from 'react';
import { PageHeader } from '../PageHeader';
import { openScreen } from '../screen';
import crane from './cameras/crane.svg';
import fence from './cameras/fence.svg';
import gate from './cameras/gate.svg';
import office from './cameras/office.svg';
import pit from './cameras/pit.svg';
import yard from './cameras/yard.svg';
import './videoMonitor.css';

const cameras = [
  ['东门出入口', gate],
  ['1号楼塔吊', crane],
  ['材料堆场', yard],
  ['2号楼基坑', pit],
  ['办公区', office],
  ['西侧围挡', fence],
] as const;

function Clock() {
  const [now, setNow] = useState(dayjs());
  useEffect(() => {
    const timer = setInterval(() => setNow(dayjs()), 1000);
    return () => clearInterval(timer);
  }, []);
  return <time>{now.format('YYYY-MM-DD HH:mm:ss')}</time>;
}

const Camera = ({ at: [name, picture] }: { at: (typeof cameras)[number] }) => (
  <>
    <img src={picture} alt="" draggable={false} />
    <span>{name}</span>
  </>
);

function Cameras() {
  const [chosen, setChosen] = useState<(typeof cameras)[number]>(cameras[0]);
  return (
    <div className="cameras">
      <div className="cameras-chosen">
        <Camera at={chosen} />
        <Clock />
      </div>
      <nav>
        {cameras.map((camera) => (
          <button
            type="button"
            key={camera[0]}
            aria-pressed={camera === chosen}
            onClick={() => setChosen(camera)}
          >
            <Camera at={camera} />
          </button>
        ))}
      </nav>
    </div>
  );
}

export const openCameras = () =>
  openScreen<void>('page', (screen) => (
    <>
      <PageHeader title="望潮府项目部" onBack={screen.cancel} />
      <Cameras />
    </>
  ));
