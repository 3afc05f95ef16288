import { createRoot } from 'react-dom/client';

createRoot(document.getElementById('root')!).render('岚峰移动办公');
