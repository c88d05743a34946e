#pragma once

#include <memory>
#include <vector>

namespace game {

class Character;
class CharacterManager;

// Those around somebody whom the camera shows: they would be in the way, or be cut by the window beside the one shown.
class HiddenNeighbours {
public:
    void Hide(const CharacterManager& characters, const Character& shown); // the leader too, wherever that one is
    void Show();                                                           // again

private:
    std::vector<std::shared_ptr<Character>> _hidden;
};

} // namespace game
