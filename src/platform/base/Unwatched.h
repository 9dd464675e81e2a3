#pragma once

// What a game leaves out that nobody watches: a play, a test, the player who never cheats. They say so before
// it starts; a player's own game leaves nothing out.
struct Unwatched
{
	// A picture goes to the chip only when it is first painted, as most never are. A player is better served
	// by an upload while the room is loading.
	static inline bool s_bUploadsLate = false;
	// A job is done at once, which spares waking a worker.
	static inline bool s_bDoesWithoutWorkers = false;
	// No file is decoded twice, whatever memory that takes.
	static inline bool s_bRemembersPictures = false;
	// Freed memory stays with the game: in a run through thousands of rooms fresh memory is slow to come by.
	static inline bool s_bKeepsFreedMemory = false;
	// The picture of a family room has its size, and nothing on it.
	static inline bool s_bLeavesRoomsUnpainted = false;
};
