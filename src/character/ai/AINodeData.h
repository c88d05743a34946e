#pragma once

#include "character/ai/AINodeExecuter.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace game {

class AIMasterData;
class ByteArrayInputStream;

// A transition to another node, taken when its condition is true.
struct AILinkData {
    enum class LinkType : std::int16_t {
        NearAwayLink = 1,
        FarAwayLink = 2,
        NodeExecuterEndLink = 3,
        ValueCheckLink = 4,
    };
    enum class OperatorValueType : std::uint8_t {
        OperatorEqual = 0,
        OperatorGreater = 1,
        OperatorLess = 2,
        OperatorGreaterEqual = 3,
        OperatorLessEqual = 4,
    };

    AILinkData(ByteArrayInputStream& stream, const AIMasterData& master);
    bool IsActivate(const AIMasterData& master) const;

    LinkType type;
    std::int32_t first, second = 0; // variable indices; for NodeExecuterEndLink, `first` is the node that must finish
    OperatorValueType operatorValue{};
    std::int32_t nextNodeIndex; // -1 for none
};

// A node of an AI graph. It runs until one of its links is taken.
class AINodeData {
public:
    enum ProcessType { ProcessNon = 0, ProcessLookAtPlayer = 1, ProcessTracePlayer = 2 };

    AINodeData(ByteArrayInputStream& stream, const AIMasterData& master);
    virtual ~AINodeData() = default;

    virtual void Initiate(AIMasterData& master);
    virtual void Terminate(AIMasterData& master);
    virtual std::int32_t Update(AIMasterData& master, float deltaTime); // returns the next node, or -1 to stay
    bool IsExecuterEnd() const { return _executer && _executer->IsEnd(); }
    std::int32_t GetProcessType() const { return _executer ? _processType : ProcessNon; }

private:
    std::int32_t _processType;
    std::unique_ptr<IAINodeExecuter> _executer; // may be null
    std::vector<AILinkData> _link;              // in order of priority
};

// Runs one node at a time, and follows its links.
class AINodeRunner {
public:
    bool IsRunning() const { return _executeIndex >= 0; }
    std::int32_t GetIndex() const { return _executeIndex; }
    void Start(AIMasterData& master, std::int32_t index);
    void Stop(AIMasterData& master);
    void Update(AIMasterData& master, float deltaTime); // a transition takes effect in the next call

private:
    std::int32_t _executeIndex = -1;
};

// A node that contains a graph of its own.
class AIStateNodeData final : public AINodeData {
public:
    AIStateNodeData(ByteArrayInputStream& stream, const AIMasterData& master);

    void Initiate(AIMasterData& master) override;
    void Terminate(AIMasterData& master) override;
    std::int32_t Update(AIMasterData& master, float deltaTime) override;

private:
    std::int32_t _startNodeIndex;
    AINodeRunner _inner;
    bool _isUpdating = false; // prevents recursion, because a node can contain itself
};

} // namespace game
