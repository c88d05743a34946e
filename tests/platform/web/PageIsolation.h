#pragma once

#include <cstdlib>

// Returns whether bubblewrap, which isolates web pages, can start on this machine. Without it, pages open in the
// browser.
inline bool CanIsolatePages() {
    static const bool can = std::system("bwrap --unshare-user --unshare-pid --ro-bind / / --proc /proc true") == 0;
    return can;
}
#define SKIP_WITHOUT_ISOLATION() \
    if (!CanIsolatePages())      \
    GTEST_SKIP() << "bubblewrap can't start on this machine, so the game shows no web pages; its error is above"
