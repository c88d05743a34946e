/*
 * Runs the nodes of an AI graph and follows the links between them. AINodeRunner updates the
 * current node, which first updates its action and then tests its links in file order. The first
 * active link with a target names the next node; the runner terminates the old node and initiates
 * the new one. A state node tests its own links in the same way, and updates its inner runner only
 * if none is taken. While loading, each constructor must consume exactly its own part of the
 * stream, or everything after it is misread.
 */
#include "character/ai/AINodeData.h"

#include "character/ai/AIMasterData.h"
#include "character/runtime/Character.h"
#include "core/stream/ByteArrayInputStream.h"

#include <utility>

namespace game {
namespace {

constexpr std::int32_t kLayoutBytes = 16; // size of a link's layout data, which only the graph editor uses

bool Compare(std::int32_t left, AILinkData::OperatorValueType type, std::int32_t right) {
    using Type = AILinkData::OperatorValueType;
    switch (type) {
        case Type::OperatorEqual:
            return left == right;
        case Type::OperatorGreater:
            return left > right;
        case Type::OperatorLess:
            return left < right;
        case Type::OperatorGreaterEqual:
            return left >= right;
        case Type::OperatorLessEqual:
            return left <= right;
    }
    // The operator comes from the file without a range check; an unknown one makes the link
    // inactive.
    return false;
}

} // namespace

AILinkData::AILinkData(ByteArrayInputStream& stream, const AIMasterData& master) {
    stream.Skip(kLayoutBytes);
    type = static_cast<LinkType>(stream.ReadShort());
    if (type < LinkType::NearAwayLink || type > LinkType::ValueCheckLink)
        throw OutOfRangeError(); // an unknown type, so its length is unknown, too
    first = type == LinkType::NodeExecuterEndLink ? master.ReadNodeIndex(stream) : master.values.ReadIndex(stream);
    if (type != LinkType::NodeExecuterEndLink)
        second = master.values.ReadIndex(stream);
    if (type == LinkType::ValueCheckLink)
        operatorValue = static_cast<OperatorValueType>(stream.ReadByte());
    stream.ReadShort(); // only used by the graph editor
    nextNodeIndex = master.ReadNodeIndex(stream, true);
}

bool AILinkData::IsActivate(const AIMasterData& master) const {
    if (type == LinkType::NodeExecuterEndLink)
        return master.GetNode(first).IsExecuterEnd();
    // The second variable is the left operand: with OperatorGreater, first = 3 and second = 5, the
    // test is 5 > 3 and the link is active.
    if (type == LinkType::ValueCheckLink)
        return Compare(master.values.GetInteger(second), operatorValue, master.values.GetInteger(first));
    engine::Vector3 place;
    if (!master.values.GetVector3(first, place))
        return false;
    const engine::Vector3 way = place - master.character.GetPosition();
    // Comparing squares saves a square root. With a length of 3, an offset of (2, 0, 2) gives 8 <
    // 9, which is near. At exactly 9, neither the near nor the far link is active.
    const float distance = Dot(way, way), length = master.values.GetFloat(second);
    return type == LinkType::NearAwayLink ? distance < length * length : distance > length * length;
}

// Members are initialised in the order of their declaration, which must match the file: the type,
// then the action's data, then the links.
AINodeData::AINodeData(ByteArrayInputStream& stream, const AIMasterData& master)
    : _processType(stream.ReadShort()), _executer(AIExecuterManager::GetExecuter(_processType, stream, master.values)) {
    for (std::int32_t count = stream.CheckCount(stream.ReadShort(), kLayoutBytes); count > 0; --count)
        _link.emplace_back(stream, master);
}

void AINodeData::Initiate(AIMasterData& master) {
    if (_executer)
        _executer->Initiate(master.GetContext());
}
void AINodeData::Terminate(AIMasterData& master) {
    if (_executer)
        _executer->Terminate(master.GetContext());
}

std::int32_t AINodeData::Update(AIMasterData& master, float deltaTime) {
    // The action goes first, so that a link can react to its end in the same call.
    if (_executer)
        _executer->Update(master.GetContext(), deltaTime);
    for (const AILinkData& link : _link)
        if (link.nextNodeIndex >= 0 && link.IsActivate(master))
            return link.nextNodeIndex;
    return -1;
}

void AINodeRunner::Start(AIMasterData& master, std::int32_t index) {
    // Set before Initiate(), so that a state node that starts with itself finds its inner runner
    // already running and doesn't recurse forever.
    _executeIndex = index;
    master.GetNode(index).Initiate(master);
}
void AINodeRunner::Stop(AIMasterData& master) {
    // The index is cleared before Terminate(), so that a nested Stop() on the same runner does
    // nothing.
    if (IsRunning())
        master.GetNode(std::exchange(_executeIndex, -1)).Terminate(master);
}
void AINodeRunner::Update(AIMasterData& master, float deltaTime) {
    if (!IsRunning())
        return;
    const std::int32_t next = master.GetNode(_executeIndex).Update(master, deltaTime);
    if (next < 0)
        return;
    // A link may lead back to the same node, which then restarts.
    Stop(master);
    Start(master, next);
}

AIStateNodeData::AIStateNodeData(ByteArrayInputStream& stream, const AIMasterData& master)
    : AINodeData(stream, master), _startNodeIndex(master.ReadNodeIndex(stream)) {}

void AIStateNodeData::Initiate(AIMasterData& master) {
    if (_inner.IsRunning())
        return;
    AINodeData::Initiate(master);
    _inner.Start(master, _startNodeIndex);
}
void AIStateNodeData::Terminate(AIMasterData& master) {
    AINodeData::Terminate(master);
    _inner.Stop(master);
}

std::int32_t AIStateNodeData::Update(AIMasterData& master, float deltaTime) {
    // When one of its own links is taken, the inner graph isn't updated any more; the outer runner
    // stops it through Terminate().
    const std::int32_t next = AINodeData::Update(master, deltaTime);
    // The flag is only set if no link was taken, because || skips the exchange otherwise. A nested
    // call on the same node finds it set and returns -1.
    if (next >= 0 || std::exchange(_isUpdating, true))
        return next;
    _inner.Update(master, deltaTime);
    _isUpdating = false;
    return -1;
}

} // namespace game
