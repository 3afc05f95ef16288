/** A phone of modest speed on a modest line. */
const phone = { width: 360, height: 800, deviceScaleFactor: 2, mobile: true };
/** By it the app knows that the phone draws its status bar itself. */
const userAgent =
  'Mozilla/5.0 (Linux; Android 13) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/140.0.0.0 Mobile Safari/537.36';
const slower = { rate: 4 };
const line = { offline: false, latency: 60, downloadThroughput: 9e6 / 8, uploadThroughput: 9e6 / 8 };

/**
 * A page with nothing in its cache and no debugger listening. The test driver's own pages report every
 * error that is caught in them, and for its line the browser reads the whole script a second time:
 * a quarter of a start that no user waits for.
 */
export async function openSlowPhone(browser, phoneBefore) {
  const tools = await browser.newBrowserCDPSession();
  const { browserContextId } = phoneBefore ?? (await tools.send('Target.createBrowserContext'));
  const { targetId } = await tools.send('Target.createTarget', { url: 'about:blank', browserContextId });
  const { sessionId } = await tools.send('Target.attachToTarget', { targetId, flatten: false });

  const waiting = new Map();
  const listeners = new Map();
  tools.on('Target.receivedMessageFromTarget', (event) => {
    const { id, result, error, method, params } = JSON.parse(event.message);
    listeners.get(method)?.(params);
    const call = waiting.get(id);
    if (!call) return;
    waiting.delete(id);
    if (error) call.reject(new Error(error.message));
    else call.resolve(result);
  });
  let calls = 0;
  const send = (method, params = {}) =>
    new Promise((resolve, reject) => {
      calls += 1;
      waiting.set(calls, { resolve, reject });
      const message = JSON.stringify({ id: calls, method, params });
      tools.send('Target.sendMessageToTarget', { sessionId, message }).catch(reject);
    });

  await send('Emulation.setDeviceMetricsOverride', phone);
  await send('Emulation.setTouchEmulationEnabled', { enabled: true });
  await send('Emulation.setUserAgentOverride', { userAgent });
  await send('Emulation.setTimezoneOverride', { timezoneId: 'Asia/Shanghai' });
  await send('Emulation.setCPUThrottlingRate', slower);
  await send('Network.enable');
  await send('Network.emulateNetworkConditions', line);
  // Time on the processor: what else runs on the machine counts little.
  await send('Performance.enable', { timeDomain: 'threadTicks' });
  await send('Page.enable');

  const rest = (time) => new Promise((over) => setTimeout(over, time));
  const run = async (task, ...values) => {
    const expression = `(${task})(${values.map((value) => JSON.stringify(value)).join(', ')})`;
    const settings = { expression, awaitPromise: true, returnByValue: true, userGesture: true };
    const { result, exceptionDetails } = await send('Runtime.evaluate', settings);
    if (exceptionDetails) throw new Error(exceptionDetails.exception?.description ?? exceptionDetails.text);
    return result.value;
  };
  const metric = async (name) =>
    (await send('Performance.getMetrics')).metrics.find((each) => each.name === name).value;

  return {
    rest,
    /** Runs a function in the page; its arguments and its answer travel as JSON. */
    run,
    send,
    hear: (method, listener) => listeners.set(method, listener),
    metric,
    /** `task` runs before any script of the page. */
    before: (task, ...values) =>
      send('Page.addScriptToEvaluateOnNewDocument', {
        source: `(${task})(${values.map((value) => JSON.stringify(value)).join(', ')})`,
      }),
    open: (url) => send('Page.navigate', { url }),
    /** Waits for the middle of what `find`, a function in the page, answers. */
    async place(find, ...values) {
      const look = `(...values) => {
        const box = (${find})(...values)?.getBoundingClientRect();
        return box?.height ? { x: box.x + box.width / 2, y: box.y + box.height / 2 } : null;
      }`;
      for (let tries = 0; tries < 100; tries += 1) {
        const found = await run(look, ...values);
        if (found) return found;
        await rest(100);
      }
      throw new Error(`Nothing in the page fits ${find} with ${values.join(', ')}`);
    },
    async tap(point) {
      await send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [point] });
      await send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
    },
    type: (text) => send('Input.insertText', { text }),
    async memory() {
      await send('HeapProfiler.collectGarbage');
      return metric('JSHeapUsedSize');
    },
    /** The app is closed and opened anew: the phone keeps what it has stored. */
    async restart() {
      await tools.send('Target.closeTarget', { targetId });
      await tools.detach();
      return openSlowPhone(browser, { browserContextId });
    },
    async close() {
      await tools.send('Target.disposeBrowserContext', { browserContextId });
      await tools.detach();
    },
  };
}
