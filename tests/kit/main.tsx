/*
 * Shows the demos in a browser page, either the one named in the address or a list to choose from.
 * Modules are loaded and merged into one table, then the colours are set, and only then does the
 * first render read both.
 */
import '@app/index.css';
import '../setup';
import './utils';
import { appStyles, showNight } from '@app/services/theme';
import { type ComponentType, useState } from 'react';
import { createRoot } from 'react-dom/client';
import { ScrollView, Text, TouchableOpacity, View } from 'react-native';

type Demos = Record<string, ComponentType>;

// Loaded only now: the addresses of the servers are read when the services load.
const files = import.meta.glob<Demos>('./*Demo.tsx');
/**
 * The exports of all modules share one table, so two demos with the same name would leave only the
 * later one. The render waits for every module; one that fails to load leaves the page empty.
 */
const demos: Demos = Object.assign({}, ...(await Promise.all(Object.values(files).map((load) => load()))));

/** `#TabsDemo` opens one demo, `#TabsDemo/night` in night colours. */
const [wanted, mode] = location.hash.slice(1).split('/');
document.body.dataset.look = 'mode';
// Without a slash `mode` is undefined, which means day colours.
showNight(mode === 'night');

function Catalogue() {
  // An empty or unknown name finds no demo and leads to the list. A tap changes only this state,
  // not the address, so a reload goes back to what the hash names.
  const [name, setName] = useState(wanted);
  const Demo = demos[name];
  const { color } = appStyles;
  if (Demo) {
    return (
      <View style={{ height: '100vh' as any, backgroundColor: color.background, overflow: 'hidden' }}>
        <Demo />
      </View>
    );
  }
  return (
    <ScrollView style={{ height: '100vh' as any, backgroundColor: color.container }}>
      {Object.keys(demos)
        .filter((key) => typeof demos[key] === 'function')
        .map((key) => (
          <TouchableOpacity key={key} onPress={() => setName(key)} style={{ padding: 14 }}>
            <Text style={{ fontSize: 16, color: color.primary }}>{key}</Text>
          </TouchableOpacity>
        ))}
    </ScrollView>
  );
}

createRoot(document.getElementById('root')!).render(<Catalogue />);
