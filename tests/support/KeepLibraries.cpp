// The leak checker names what leaks by the library it lies in. Graphics drivers are unloaded before it looks,
// and their own caches would then count as ours: with the sanitizers on, no library is ever unloaded.
extern "C" int dlclose(void*) { return 0; }
