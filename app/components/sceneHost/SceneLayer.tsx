import { lookOf } from '@app/services/router/sceneLook';
import { leafOf } from '@app/services/sceneRouter';
import type { RouteNode, SceneRouter } from '@app/services/sceneRouter/types';
import { color } from '@app/services/theme';
import { type CSSProperties, memo, type ReactNode } from 'react';
import { useDay } from '../base/daily';
import { Covered, SceneLook } from '../kit/coverage';
import { PageSlot } from './PageSlot';

/** A hidden scene keeps its state and scroll positions, but takes no layout, painting or touches. */
const layerStyle = (visible: boolean): CSSProperties => ({
  position: 'absolute',
  inset: 0,
  display: 'flex',
  flexDirection: 'column',
  contain: 'strict',
  contentVisibility: visible ? 'visible' : 'hidden',
  visibility: visible ? 'visible' : 'hidden',
});

/** Takes the touches of a scene that is on its way out, without a change to the scene's own elements. */
const shield: CSSProperties = { position: 'absolute', inset: 0, zIndex: 2147483647 };

interface LayerProps {
  router: SceneRouter;
  route: RouteNode;
  visible: boolean;
  blocked: boolean;
  /** Not the scene on top, though it may still be seen: neither a screen reader nor a test takes it for that. */
  covered: boolean;
  /** Drawn before it opens: no key reaches it. */
  inert: boolean;
  /** It slides over another scene. */
  raised: boolean;
  onBack?: () => void;
  renderTabBar?: (container: RouteNode) => ReactNode;
}

function Page({ router, route, onBack }: Pick<LayerProps, 'router' | 'route' | 'onBack'>) {
  const day = useDay();
  const scene = router.sceneOf(route.routeName);
  if (!scene || 'tabs' in scene) return null;
  return <PageSlot route={route} scene={scene} day={day} onBack={onBack} />;
}

function Tabs({ router, route, covered, renderTabBar }: LayerProps) {
  const hideBar = leafOf(route).params?.hideTabBar === true;
  return (
    <>
      <div style={{ position: 'relative', flex: 1 }}>
        {route.routes?.map(
          (tab, at) =>
            tab.opened && (
              <div key={tab.key} style={layerStyle(at === route.index)}>
                <Covered value={covered || at !== route.index}>
                  <Page router={router} route={leafOf(tab)} />
                </Covered>
              </div>
            ),
        )}
      </div>
      {renderTabBar && <div style={{ display: hideBar ? 'none' : 'contents' }}>{renderTabBar(route)}</div>}
    </>
  );
}

/** Its colours are its own: a scene under or over it may have others. Tabs and their bar have those of their container. */
export const SceneLayer = memo((props: LayerProps) => (
  <div
    data-look={lookOf(props.route.routeName)}
    data-scene={props.route.key}
    aria-hidden={props.covered || undefined}
    inert={props.inert}
    style={{
      ...layerStyle(props.visible),
      backgroundColor: color.background,
      boxShadow: props.raised ? '0 0 20px rgba(0,0,0,0.2)' : undefined,
    }}
  >
    <SceneLook value={lookOf(props.route.routeName)}>
      {props.route.routes ? (
        <Tabs {...props} />
      ) : (
        <Covered value={props.covered}>
          <Page {...props} />
        </Covered>
      )}
    </SceneLook>
    {props.blocked && <div data-shield style={shield} />}
  </div>
));
