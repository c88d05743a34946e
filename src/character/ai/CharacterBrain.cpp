/*
 * Loads a character's AI graph, runs it from its root node and reports the type of the current
 * node.
 */
#include "character/ai/CharacterBrain.h"

#include "character/runtime/Character.h"

namespace game {

bool CharacterBrain::Create(std::span<const std::uint8_t> graph) {
    _master.character.centerPostion = _master.character.GetPosition();
    if (!_master.LoadBinary(graph))
        return false;
    SetRootNode();
    return true;
}

void CharacterBrain::SetRootNode() {
    _runner.Stop(_master);
    // A negative index means that there is no root node; the runner then stays stopped.
    if (_master.GetRootNodeIndex() >= 0)
        _runner.Start(_master, _master.GetRootNodeIndex());
}

std::int32_t CharacterBrain::GetProcessType() const {
    return _runner.IsRunning() ? _master.GetNode(_runner.GetIndex()).GetProcessType() : AINodeData::ProcessNon;
}

} // namespace game
