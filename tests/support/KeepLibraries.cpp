/// The leak check at a program's end tells the graphics driver's leaks from ours by its name, which an unloaded library
/// has no more.
extern "C" int dlclose(void*) {
    return 0;
}
