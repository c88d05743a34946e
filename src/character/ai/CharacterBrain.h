#pragma once

#include "character/ai/AIField.h"
#include "character/ai/AIMasterData.h"

namespace game {

// Controls a character by an AI graph.
class CharacterBrain {
public:
    CharacterBrain(Character& character, const AIField& field) : _field(field), _master(character, _field) {}

    // Loads the graph, and makes the character's current position its home. Returns false if the graph is invalid.
    bool Create(std::span<const std::uint8_t> graph);
    void SetRootNode(); // restarts the graph
    void Update(float deltaTime) {
        if (enabled)
            _runner.Update(_master, deltaTime);
    }
    std::int32_t GetProcessType() const; // the current node's type; AINodeData::ProcessType doesn't list all

    bool enabled = true;

private:
    AIField _field;
    AIMasterData _master;
    AINodeRunner _runner;
};

} // namespace game
