#pragma once

namespace game {

class Character;

// Waits for the model of a character, with a timeout. For code that can continue without the model.
class ModelLoadTimeout {
public:
    bool IsOver(const Character& character); // call this once a frame; true when loaded, impossible or timed out

private:
    float _waited = 0;
};

} // namespace game
