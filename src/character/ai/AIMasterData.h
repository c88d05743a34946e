#pragma once

#include "character/ai/AINodeData.h"
#include "character/ai/AIShareValiable.h"

#include <cstddef>
#include <cstdint>
#include <memory>
#include <span>
#include <vector>

namespace game {

// A graph by which a character decides what to do, from a file, and the character that it is for.
class AIMasterData {
public:
    AIMasterData(Character& owner, const AIField& aiField)
        : values(owner, aiField), character(owner), _context{owner, values, aiField} {}

    bool LoadBinary(std::span<const std::uint8_t> bytes); // false, and no nodes, for a file that can't be read
    std::int32_t GetRootNodeIndex() const { return _rootNodeIndex; } // -1 when there are no nodes
    AINodeData& GetNode(std::int32_t index) const { return *_nodes[static_cast<std::size_t>(index)]; }
    // Only while the graph loads. Throws for a node that doesn't exist.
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
