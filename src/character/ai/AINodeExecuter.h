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

// Whose graph runs, and what its nodes work with.
struct AIContext {
    Character& character;
    AIShareValiable& values;
    const AIField& field;
};

// What the character does while a node of its graph runs.
class IAINodeExecuter {
public:
    virtual ~IAINodeExecuter() = default;
    virtual void Initiate(AIContext& /*context*/) { _isEnd = false; }
    virtual void Update(AIContext& /*context*/, float /*deltaTime*/) {}
    virtual void Terminate(AIContext& /*context*/) {}
    bool IsEnd() const { return _isEnd; } // until it begins anew

protected:
    bool _isEnd = false;
};

class AIExecuterManager {
public:
    // Creates what runs a node of this type, and reads its fields. Null for a type that does nothing.
    static std::unique_ptr<IAINodeExecuter> GetExecuter(std::int32_t processType, ByteArrayInputStream& stream,
                                                        const AIShareValiable& values);
};

} // namespace game
