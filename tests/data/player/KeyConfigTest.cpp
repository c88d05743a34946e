/*
 * Drives simulated keys through the key configuration and checks actions, the movement vector and
 * key names. The bindings are shared static state, so the test sets the defaults before it relies
 * on them and restores them at the end. Key changes are followed by a frame before they are
 * queried.
 */
#include "data/player/KeyConfig.h"
#include "engine/input/KeyCode.h"
#include "platform/input/RunningInput.h"

namespace game {
namespace {

using engine::KeyCode;

using Keys = RunningInput;

TEST_F(Keys, TriggerTheirActions) {
    KeyConfig::SetDefault();
    driver.HoldKey(KeyCode::W);
    driver.HoldKey(KeyCode::D);
    driver.Frames(1);
    EXPECT_TRUE(KeyConfig::ActionDown(KeyActionType::CharacterMovementForward));
    // Two directions at once give a vector of length 1, with 1 / sqrt(2) = 0.7071 on each axis, so
    // diagonal movement isn't faster.
    EXPECT_NEAR(KeyConfig::GetCharacterMovePadVector().x, 0.7071, 1e-4);
    EXPECT_NEAR(KeyConfig::GetCharacterMovePadVector().y, 0.7071, 1e-4);
    driver.ReleaseKey(KeyCode::D);
    driver.HoldKey(KeyCode::S); // forward takes precedence over backward
    driver.Frames(1);
    // The key is still held, but the action counts as down just in the frame of the press.
    EXPECT_FALSE(KeyConfig::ActionDown(KeyActionType::CharacterMovementForward));
    EXPECT_EQ(KeyConfig::GetCharacterMovePadVector(), (engine::Vector2{0, 1}));

    KeyConfig::SetMappingForKeyboard(KeyActionType::BattleSkill1, KeyCode::S);
    KeyConfig::SetMappingForKeyboard(static_cast<KeyActionType>(200), KeyCode::S); // an action of a later version
    // The key has been held since before the new binding, which therefore applies at once, without
    // another press or frame.
    EXPECT_TRUE(KeyConfig::ActionHold(KeyActionType::BattleSkill1));
    KeyConfig::SetDefault();
    EXPECT_FALSE(KeyConfig::ActionHold(KeyActionType::BattleSkill1));
}

TEST(KeyConfig, ReturnsKeyNames) {
    const struct {
        KeyCode key;
        const char* name;
    } cases[] = {{KeyCode::Return, "Enter"}, {KeyCode::A, "A"},           {KeyCode::Alpha0, "0"},
                 {KeyCode::F12, "F12"},      {KeyCode::Keypad9, "Num 9"}, {KeyCode::Slash, "/"},
                 {KeyCode::UpArrow, "↑"},    {KeyCode(323), ""},          {KeyCode::None, ""}};
    // Keys without a label, such as None, give an empty name.
    for (const auto& [key, name] : cases)
        EXPECT_EQ(KeyConfig::GetKeyCodeName(key), name);
}

} // namespace
} // namespace game
