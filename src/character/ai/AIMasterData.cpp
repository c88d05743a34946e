/*
 * Loads an AI graph in file order: a header, the variables, a table with one entry per node, and
 * then the nodes themselves, with a stream error discarding all nodes.
 */
#include "character/ai/AIMasterData.h"

#include "core/stream/ByteArrayInputStream.h"

namespace game {
namespace {

constexpr std::int32_t kGraphVersion = 1;

} // namespace

bool AIMasterData::LoadBinary(std::span<const std::uint8_t> bytes) {
    try {
        ByteArrayInputStream stream(bytes);
        Read(stream);
    } catch (const OutOfRangeError&) {
        _nodes.clear();
        _rootNodeIndex = -1;
    }
    return !_nodes.empty();
}

void AIMasterData::Read(ByteArrayInputStream& stream) {
    stream.ReadInt();
    if (stream.ReadInt() != kGraphVersion)
        throw OutOfRangeError();
    values.Create(stream);
    // The list gets its full size before any node is read, since ReadNodeIndex() checks against
    // that size. This lets a link refer to a node that comes later in the file and is still null
    // here.
    _nodes.resize(static_cast<std::size_t>(stream.CheckCount(stream.ReadShort(), 20)));
    _rootNodeIndex = ReadNodeIndex(stream);
    // The node types are in the table, ahead of the node data, so they are kept for the second
    // loop.
    std::vector<bool> isPlain;
    for (std::size_t i = 0; i < _nodes.size(); ++i) {
        stream.ReadCompressedUTF8(); // skips the graph's name
        isPlain.push_back(stream.ReadBool());
        stream.Skip(18); // only used by the graph editor
    }
    for (std::size_t i = 0; i < _nodes.size(); ++i) {
        if (isPlain[i])
            _nodes[i] = std::make_unique<AINodeData>(stream, *this);
        else
            _nodes[i] = std::make_unique<AIStateNodeData>(stream, *this);
    }
}

std::int32_t AIMasterData::ReadNodeIndex(ByteArrayInputStream& stream, bool orNone) const {
    const std::int32_t index = stream.ReadShort();
    if (index < (orNone ? -1 : 0) || index >= static_cast<std::int32_t>(_nodes.size()))
        throw OutOfRangeError();
    return index;
}

} // namespace game
