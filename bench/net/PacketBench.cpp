/*
 * Compares the game's packet serializer with the msgpack library by writing and reading the same
 * bag of items. The values are made as packed items and copied member by member into the game's
 * records, so both sides carry equal data. The writers reuse one buffer, whereas the readers
 * serialize the bag once beforehand and decode it into a new one on each pass.
 */
#include "core/stream/ByteBuffer.h"
#include "net/message/StatusMessages.h"
#include "net/packet/NetworkReader.h"
#include "net/packet/NetworkWriter.h"

#include <string>
#include <vector>

#include <benchmark/benchmark.h>
#include <msgpack.hpp>

namespace game {
namespace {

// An item in MessagePack format, with the same content as `BagItem`. Members are identified by number, as in the
// protocol.
struct PackedItem {
    std::int64_t itemUniqueId = 0;
    std::int32_t itemId = 0, buildup = 0, itemStack = 0, Exp = 0, LimitBreak = 0;
    bool Locked = false;
    std::vector<std::int32_t> abilities;

    template <class Packer>
    void msgpack_pack(Packer& packer) const {
        // The 8 must equal the number of key and value pairs below, or a reader would misjudge
        // where the item ends.
        packer.pack_map(8);
        packer.pack(44).pack(itemUniqueId).pack(45).pack(itemId).pack(46).pack(buildup).pack(47).pack(itemStack);
        packer.pack(100).pack(Exp).pack(101).pack(LimitBreak).pack(102).pack(Locked).pack(49).pack(abilities);
    }
    // Expects a map. Keys may come in any order; an unknown key is skipped, and a member whose key
    // is absent keeps its value.
    void msgpack_unpack(const msgpack::object& object) {
        for (const msgpack::object_kv& member : object.via.map) {
            switch (member.key.as<int>()) {
                case 44:
                    member.val.convert(itemUniqueId);
                    break;
                case 45:
                    member.val.convert(itemId);
                    break;
                case 46:
                    member.val.convert(buildup);
                    break;
                case 47:
                    member.val.convert(itemStack);
                    break;
                case 49:
                    member.val.convert(abilities);
                    break;
                case 100:
                    member.val.convert(Exp);
                    break;
                case 101:
                    member.val.convert(LimitBreak);
                    break;
                case 102:
                    member.val.convert(Locked);
                    break;
            }
        }
    }
};

std::vector<PackedItem> MakePackedBag(std::int64_t size) {
    std::vector<PackedItem> bag(static_cast<std::size_t>(size));
    for (std::size_t i = 0; i < bag.size(); ++i)
        bag[i] = {9'000'000'000 + static_cast<std::int64_t>(i),
                  21001 + static_cast<std::int32_t>(i),
                  5,
                  99,
                  123456,
                  2,
                  i % 3 == 0,
                  {101, 102}};
    return bag;
}

// A record with the same members as `PackedItem`, so that both serialize the same data.
struct BagItem : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int64_t itemUniqueId = 0;
    std::int32_t itemId = 0, buildup = 0, itemStack = 0, Exp = 0, LimitBreak = 0;
    bool Locked = false;
    std::vector<std::int32_t> abilities;
};
// These numbers must match the keys in msgpack_pack, or the two formats would no longer describe
// the same item.
PACKET_MEMBERS(BagItem, {44, &Self::itemUniqueId}, {45, &Self::itemId}, {46, &Self::buildup}, {47, &Self::itemStack},
               {100, &Self::Exp}, {101, &Self::LimitBreak}, {102, &Self::Locked}, {49, &Self::abilities})
struct Bag : ParameterPacketBase {
    PacketMembers GetMembers() const override;
    std::vector<BagItem> items;
};
// The list sits in a record under number 1, while the msgpack side packs the vector directly as an
// array.
PACKET_MEMBERS(Bag, {1, &Self::items})

Bag MakeBag(std::int64_t size) {
    Bag bag;
    for (const PackedItem& from : MakePackedBag(size)) {
        // A member added to the item must be copied here too, or only one side would carry its
        // value.
        BagItem& item = bag.items.emplace_back();
        item.itemUniqueId = from.itemUniqueId;
        item.itemId = from.itemId;
        item.buildup = from.buildup;
        item.itemStack = from.itemStack;
        item.Exp = from.Exp;
        item.LimitBreak = from.LimitBreak;
        item.Locked = from.Locked;
        item.abilities = from.abilities;
    }
    return bag;
}

void WriteBag(benchmark::State& state) {
    const Bag bag = MakeBag(state.range(0));
    ByteBuffer buffer;
    for (auto _ : state) {
        // Each pass overwrites the last one; without this the output would keep growing.
        buffer.SeekToBegin();
        NetworkWriter writer(buffer);
        bag.Write(writer);
        benchmark::DoNotOptimize(buffer.GetPosition());
    }
}
void WriteBagWithMsgpack(benchmark::State& state) {
    const std::vector<PackedItem> bag = MakePackedBag(state.range(0));
    msgpack::sbuffer buffer;
    for (auto _ : state) {
        // Sets the size to zero but keeps the memory, so later passes needn't grow the buffer.
        buffer.clear();
        msgpack::pack(buffer, bag);
        benchmark::DoNotOptimize(buffer.data());
    }
}
void ReadBag(benchmark::State& state) {
    ByteBuffer buffer;
    NetworkWriter writer(buffer);
    MakeBag(state.range(0)).Write(writer);
    for (auto _ : state) {
        Bag bag;
        NetworkReader reader(buffer.AsArraySegment());
        bag.Read(reader);
        benchmark::DoNotOptimize(bag.items.data());
    }
}
void ReadBagWithMsgpack(benchmark::State& state) {
    msgpack::sbuffer buffer;
    msgpack::pack(buffer, MakePackedBag(state.range(0)));
    for (auto _ : state) {
        std::vector<PackedItem> bag;
        // Parses into a tree of objects and then converts that. The handle from unpack owns the
        // tree and lives until the end of the statement, long enough for the conversion.
        msgpack::unpack(buffer.data(), buffer.size()).get().convert(bag);
        benchmark::DoNotOptimize(bag.data());
    }
}
BENCHMARK(WriteBag)->Arg(2)->Arg(1000);
BENCHMARK(WriteBagWithMsgpack)->Arg(2)->Arg(1000);
BENCHMARK(ReadBag)->Arg(2)->Arg(1000);
BENCHMARK(ReadBagWithMsgpack)->Arg(2)->Arg(1000);

} // namespace
} // namespace game
