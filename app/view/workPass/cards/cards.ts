// The cards of the neighbouring folders make themselves known in a file of this name.
import.meta.glob('../*/cards.ts', { eager: true });
