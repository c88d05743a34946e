#pragma once

namespace game {

class Character;

// Waits for somebody's model, but not for long: for what is only nicer with it.
class ModelPatience {
public:
    bool IsOver(const Character& character); // asked once a frame: it is there, isn't coming, or takes too long

private:
    float _waited = 0;
};

} // namespace game
