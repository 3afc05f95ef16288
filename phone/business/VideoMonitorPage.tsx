import { useState } from 'react';
import site from '../media/files/buildingSite.webm';
import { PageHeader } from '../PageHeader';
import { openScreen } from '../screen';
import './videoMonitor.css';

const cameras = ['东门出入口', '1号楼塔吊', '材料堆场', '2号楼基坑', '办公区', '西侧围挡'];

/** Every camera shows the site at another moment. */
function Camera({ name, at, large }: { name: string; at: number; large?: boolean }) {
  return (
    <>
      <video
        src={site}
        autoPlay
        loop
        muted
        playsInline
        controls={large}
        onLoadedMetadata={({ currentTarget }) => {
          currentTarget.currentTime = (currentTarget.duration * at) / cameras.length || 0;
        }}
      />
      <span>{name}</span>
    </>
  );
}

function Cameras() {
  const [chosen, setChosen] = useState(0);
  return (
    <div className="cameras">
      <div className="cameras-chosen">
        <Camera key={chosen} name={cameras[chosen]} at={chosen} large />
      </div>
      <nav>
        {cameras.map((name, index) => (
          <button type="button" key={name} aria-pressed={index === chosen} onClick={() => setChosen(index)}>
            <Camera name={name} at={index} />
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
