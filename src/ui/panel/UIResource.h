#pragma once

namespace game {

// The texture table of the panels.
class UIResource {
public:
    static void release() {}
};

} // namespace game
