#pragma once

#include "character/ai/AIField.h"
#include "character/ai/AIMasterData.h"

namespace game {

// Lets a character act by a graph.
class CharacterBrain {
public:
    CharacterBrain(Character& character, const AIField& field) : _field(field), _master(character, _field) {}

    // The character's home is where it stands now. Returns false, and changes nothing, when the graph can't be read.
    bool Create(std::span<const std::uint8_t> graph);
    void SetRootNode(); // begins anew
    void Update(float deltaTime) {
        if (enabled)
            _runner.Update(_master, deltaTime);
    }
    std::int32_t GetProcessType() const; // an AINodeData::ProcessType, or another executer

    bool enabled = true;

private:
    AIField _field;
    AIMasterData _master;
    AINodeRunner _runner;
};

} // namespace game
