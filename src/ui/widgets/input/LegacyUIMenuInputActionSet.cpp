/*
 * Answers queries about menu actions from a fixed table of keys and gamepad buttons. ActionDown
 * also asks PressListener whether the press is meant for the given window or menu. The cursor
 * functions don't, so their caller has to check that first, as LegacyUIMenuInputNavigation::Update
 * does.
 */
#include "ui/widgets/input/LegacyUIMenuInputActionSet.h"

#include "data/player/KeyConfig.h"
#include "engine/input/KeyCode.h"
#include "platform/input/InputManager.h"
#include "platform/input/PressListener.h"

#include <algorithm>
#include <span>

namespace game {
namespace {

using engine::KeyCode;
using Type = MenuInputActionType;

// The keys and gamepad buttons, indexed by MenuInputActionType.
constexpr KeyConfigPair DefaultButtonMapping[] = {
    {KeyCode::UpArrow, {}, PadButton::Up, {}},     {KeyCode::DownArrow, {}, PadButton::Down, {}},
    {KeyCode::LeftArrow, {}, PadButton::Left, {}}, {KeyCode::RightArrow, {}, PadButton::Right, {}},
    {KeyCode::Return, {}, PadButton::Circle, {}},  {KeyCode::Escape, {}, PadButton::Cross, {}},
    {KeyCode::G, {}, PadButton::Square, {}},       {KeyCode::X, {}, PadButton::Triangle, {}},
    {KeyCode::Q, {}, PadButton::L1, {}},           {KeyCode::E, {}, PadButton::R1, {}},
    {KeyCode::Z, {}, PadButton::L2, {}},           {KeyCode::C, {}, PadButton::R2, {}},
};

// The index isn't checked, so a new action type needs a table row at the same position.
const KeyConfigPair& GetMenuPair(Type type) { return DefaultButtonMapping[static_cast<int>(type)]; }

// If both directions are held, `less` wins. The stick counts only if neither is held.
float GetMenuAxis(Type less, Type more, float stick) {
    if (GetMenuPair(less).ActionHold())
        return -1;
    return GetMenuPair(more).ActionHold() ? 1 : stick;
}

} // namespace

bool LegacyUIMenuInputActionSet::ActionDown(Type type, const PressListener* window) {
    const bool isPressed = GetMenuPair(type).ActionDown();
    // For a menu, this only looks at the state and leaves the press unconsumed. The caller must
    // call PressListener::ConsumePress() if nothing else should react to it.
    if (!window)
        return isPressed && !PressListener::IsCovered() && !PressListener::IsConsumed();
    return window->Consumes(isPressed, type == Type::MenuBack ? PressListener::Key::Back : PressListener::Key::Other);
}

bool LegacyUIMenuInputActionSet::ActionDownForMenuCursorMovement() {
    // The directions must remain the first four rows of the table.
    return std::ranges::any_of(std::span(DefaultButtonMapping).first(4), &KeyConfigPair::ActionDown);
}

engine::Vector2 LegacyUIMenuInputActionSet::GetMenuCursorMovementVector() {
    const engine::Vector2 stick = InputManager::GetPad(0).analogLeft;
    return {GetMenuAxis(Type::MenuCursorMovementLeft, Type::MenuCursorMovementRight, stick.x),
            GetMenuAxis(Type::MenuCursorMovementUp, Type::MenuCursorMovementDown, stick.y)};
}

LegacyUIMenuInputButtonHintData LegacyUIMenuInputActionSet::CreateMenuInputButtonHintData(
    LegacyUIMenuInputButtonHintType hintType) {
    if (hintType == LegacyUIMenuInputButtonHintType::None)
        return {};
    // The hint types have the same order as the actions from MenuConfirm on, but start at 1:
    // MenuContext1 gives 4 + 3 - 1 = 6.
    const int type = static_cast<int>(Type::MenuConfirm) + static_cast<int>(hintType) - 1;
    return {hintType, {GetMenuPair(static_cast<Type>(type)).keyCode}};
}

} // namespace game
