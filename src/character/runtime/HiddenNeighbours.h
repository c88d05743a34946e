#pragma once

#include <memory>
#include <vector>

namespace game {

class Character;
class CharacterManager;

// All but the one whom the camera shows: they would be in the way, or be cut by the window beside that one.
class HiddenNeighbours {
public:
    void Hide(const CharacterManager& characters, const Character& shown);
    void Show(); // again

private:
    std::vector<std::shared_ptr<Character>> _hidden;
};

} // namespace game
