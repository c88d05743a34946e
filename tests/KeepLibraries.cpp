// Graphics drivers leave memory behind that only their own variables point at. The leak checker looks at the end, when
// they would long be unloaded; so under it, nothing is.
#ifdef __SANITIZE_ADDRESS__
extern "C" int dlclose(void*) { return 0; }
#endif
