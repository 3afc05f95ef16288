/** Fills the place where the camera's picture would be. */
export const NoCamera = () => (
  <p
    style={{
      position: 'absolute',
      inset: 0,
      display: 'grid',
      placeItems: 'center',
      margin: 0,
      color: '#ffffff',
      fontSize: 16,
      pointerEvents: 'none',
    }}
  >
    无法使用相机
  </p>
);
