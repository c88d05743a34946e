#pragma once

#include "character/navigate/CharacterTraceDecision.h"
#include "engine/math/Vector.h"

#include <cstdint>
#include <memory>
#include <optional>

namespace game {

class AIShareValiable;
class ByteArrayInputStream;
class Character;
struct AIField;

// The character that a graph controls, and what its nodes can access.
struct AIContext {
    Character& character;
    AIShareValiable& values;
    const AIField& field;
};

// The action that a character performs while a graph node is running.
class IAINodeExecuter {
public:
    virtual ~IAINodeExecuter() = default;
    virtual void Initiate(AIContext& /*context*/) { _isEnd = false; }
    virtual void Update(AIContext& /*context*/, float /*deltaTime*/) {}
    virtual void Terminate(AIContext& /*context*/) {}
    bool IsEnd() const { return _isEnd; } // reset by Initiate

protected:
    bool _isEnd = false;
};

class AIExecuterManager {
public:
    // Creates the executer for a node type, and reads its fields. Returns null for types without an action.
    static std::unique_ptr<IAINodeExecuter> GetExecuter(std::int32_t processType, ByteArrayInputStream& stream,
                                                        const AIShareValiable& values);
};

} // namespace game
