/*
 * Checks that commands switch to a new message layout at exactly the right server version. Each
 * case is sent twice, at the version just before the change and at the change itself, and the
 * first two bytes, code and member count, are compared with the expected layout.
 */
#include "data/master/equip/MasterEquipAwakenData.h"
#include "data/player/GameConfigData.h"
#include "data/player/item/EquipData.h"
#include "net/command/RequestReceiver.h"
#include "net/message/item/ItemRecords.h"

#include <functional>

namespace game {
namespace {

TEST(CommandVersions, OlderServersGetOlderMessages) {
    struct Layout {
        int code, members;
        bool operator==(const Layout&) const = default;
    };
    const EquipData equip;
    const struct {
        int version;
        // The code can change along with the count: at version 43, `SendChangeEquip` goes from
        // code 122 with 2 members to code 136 with 3. `SendComposeStart` has two cases because it
        // changes twice: 209 with 2 members, 113 with 3 from version 43, and 113 with 4 from
        // version 77.
        Layout before, since;
        std::function<void(NetworkCommandBuffer&, const GameConfigData&)> send;
    } cases[] = {
        {6, {102, 6}, {102, 7}, [](auto& r, auto& config) { r.SendBattleSelect(1, 2, 3, 4, 5, true, false, config); }},
        {43, {122, 2}, {136, 3}, [&](auto& r, auto& config) { r.SendChangeEquip(1, equip, "t", config); }},
        {43, {123, 2}, {137, 3}, [&](auto& r, auto& config) { r.SendChangeSubEquip(1, equip, "t", config); }},
        {43, {126, 2}, {138, 3}, [&](auto& r, auto& config) { r.SendChangeAvatarEquip(1, equip, "t", config); }},
        {43, {135, 4}, {139, 5}, [&](auto& r, auto& c) { r.SendChangeEquipAll(1, equip, equip, equip, "t", c); }},
        {43, {209, 2}, {113, 3}, [](auto& r, auto& config) { r.SendComposeStart(1, 2, 3, "t", config); }},
        {77, {113, 3}, {113, 4}, [](auto& r, auto& config) { r.SendComposeStart(1, 2, 3, "t", config); }},
        {129,
         {101, 3},
         {101, 4},
         [](auto& r, auto& config) { r.SendEquipAwaken(1, EquipAwakenVariationType::Derivation, 2, {}, config); }},
        {136, {28, 2}, {28, 3}, [](auto& r, auto& config) { r.SendRefiningJewel(1, 2, 3, config); }},
    };
    RequestReceiver server;
    for (const auto& [version, before, since, send] : cases) {
        for (const bool later : {false, true}) {
            GameConfigData config;
            // A case for version 43 is thus sent at 42 and then at 43.
            config.SetNetworkVersion(later ? version : version - 1);
            send(server.requests, config);
            const std::vector<std::uint8_t> bytes = server.TakeBytes();
            ASSERT_GE(bytes.size(), 2u);
            // The parentheses around `Layout` keep the macro from splitting its argument at the
            // comma. The plus sign below makes the byte print as a number, not a character.
            EXPECT_EQ((Layout{bytes[0], bytes[1]}), later ? since : before)
                << "code " << +bytes[0] << ", version " << config.GetCurrentNetworkVersion();
        }
    }
}

} // namespace
} // namespace game
