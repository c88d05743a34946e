/*
 * Checks two data lists behind the settings menus without opening a menu. The first test stores a
 * changed value for one setting at a time and reads back all tested settings, so a setting that
 * writes into another one's place is noticed. The second binds keys through the rows of the key
 * menu, and compares both the reported changes and the shared key configuration, which each case
 * must leave at its defaults for the next.
 */
#include "core/message/Message.h"
#include "data/player/ConfigData.h"
#include "menus/config/UIConfigItemDataList.h"
#include "menus/keybinding/UIKeyBindingMenuItemDataList.h"

#include <algorithm>
#include <map>
#include <set>
#include <vector>

#include <gtest/gtest.h>

namespace game {
namespace {

using ItemTag = UIConfigData::ConfigTag;

TEST(ConfigItems, EachSettingChangesOnlyItself) {
    const std::set<int> unused{48, 52, 66, 73};
    std::vector<ItemTag> tags;
    for (int tag = static_cast<int>(ItemTag::BASE_SOFTWARE_KEYBOARD);
         tag <= static_cast<int>(ItemTag::AUTORUN_CONTROL_ONOFF); ++tag)
        if (!unused.contains(tag) && tag != static_cast<int>(ItemTag::BASE_LANGUAGE)) // applies after a restart
            tags.push_back(static_cast<ItemTag>(tag));
    ConfigData config;
    const auto read = [&] {
        std::map<ItemTag, std::int32_t> values;
        for (const ItemTag tag : tags)
            values[tag] = UIConfigItemDataList::Read(tag, config);
        return values;
    };
    for (const ItemTag tag : tags) {
        // Read anew for each setting, since the changes of earlier passes remain in config.
        std::map<ItemTag, std::int32_t> expected = read();
        // A value of 1 becomes 0 and other values become 1, so the stored value differs from the
        // old one whatever that was. A setting that starts at 5, for example, is tested with 1.
        expected[tag] = expected[tag] == 1 ? 0 : 1;
        UIConfigItemDataList::Store(tag, expected[tag], config);
        EXPECT_EQ(read(), expected) << static_cast<int>(tag);
    }
    // Starts from 0, so the 70 below can only come from storing 7, which is kept as 7 * 10.
    config.SetCameraAreaValue(0);
    UIConfigItemDataList::Store(ItemTag::CAMERA_AREA, 7, config);
    EXPECT_EQ(config.GetCameraAreaValue(), 70) << "in percent";
}

TEST(KeyBindingRows, SwapKeysExceptWhereMenusAndBattlesCanShareThem) {
    using engine::KeyCode;
    using enum KeyActionType;
    using Keys = std::map<KeyActionType, KeyCode>;
    KeyConfig::SetDefault();
    const struct {
        const char* name;
        KeyActionType action;
        KeyCode key;
        Keys changed; // all keys that differ from the default
    } cases[] = {
        {"a free key", CharacterMovementForward, KeyCode::K, {{CharacterMovementForward, KeyCode::K}}},
        {"a used key",
         CharacterMovementForward,
         KeyCode::S,
         {{CharacterMovementForward, KeyCode::S}, {CharacterMovementBack, KeyCode::W}}},
        {"a key of a menu, in battles", BattleSkill1, KeyCode::B, {{BattleSkill1, KeyCode::B}}},
        {"a key of another skill", BattleSkill1, KeyCode::X, {{BattleSkill1, KeyCode::X}, {BattleSkill2, KeyCode::Z}}},
    };
    for (const auto& [name, action, key, changed] : cases) {
        UIKeyBindingMenuItemDataList rows;
        rows.Load(Message());
        rows.SetKey(*std::ranges::find(rows.records, action, &UIKeyBindingMenuItemData::keyActionType), key);
        Keys keys;
        for (const ConfigKeyboardKeyBindingData& binding : rows.Apply())
            keys[binding.keyActionType] = binding.keyCode;
        EXPECT_EQ(keys, changed) << name;
        EXPECT_EQ(KeyConfig::GetMappingForKeyboard(action), key) << name;
        // Apply then has no differences left to report, and the next case starts from the default
        // keys.
        rows.SetDefault();
        EXPECT_TRUE(rows.Apply().empty()) << name;
        EXPECT_EQ(KeyConfig::GetMappingForKeyboard(action), KeyConfig::GetDefaultMappingForKeyboard(action)) << name;
    }
}

} // namespace
} // namespace game
