#pragma once

namespace game {

// Every panel element that is alive.
class UIManager {
public:
    void update() {}
    void absoluteDeleteAll() {}
};

} // namespace game
