#pragma once

#include "character/ai/AINodeData.h"
#include "character/ai/AIShareValiable.h"

#include <cstddef>
#include <cstdint>
#include <memory>
#include <span>
#include <vector>

namespace game {

// An AI graph, loaded from a file, and the character that it controls.
class AIMasterData {
public:
    AIMasterData(Character& owner, const AIField& aiField)
        : values(owner, aiField), character(owner), _context{owner, values, aiField} {}

    bool LoadBinary(std::span<const std::uint8_t> bytes); // if the file is invalid, returns false and has no nodes
    std::int32_t GetRootNodeIndex() const { return _rootNodeIndex; } // -1 if there are no nodes
    AINodeData& GetNode(std::int32_t index) const { return *_nodes[static_cast<std::size_t>(index)]; }
    // Only call this while loading the graph. Throws if the node doesn't exist.
    std::int32_t ReadNodeIndex(ByteArrayInputStream& stream, bool orNone = false) const;

    AIContext& GetContext() { return _context; }

    AIShareValiable values;
    Character& character;

private:
    void Read(ByteArrayInputStream& stream);

    AIContext _context;
    std::int32_t _rootNodeIndex = -1;
    std::vector<std::unique_ptr<AINodeData>> _nodes;
};

} // namespace game
