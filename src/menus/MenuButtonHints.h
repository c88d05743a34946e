#pragma once

#include "ui/widgets/input/LegacyUIMenuInputActionSet.h"

#include <cstdint>
#include <initializer_list>

namespace game {

class FieldMessageResource;
class LegacyUIMenuInputButtonHintList;
class Message;

// A key or button, and its function.
struct MenuButtonHint {
    MenuButtonHint EnabledIf(bool enabled) const { return {type, messages, number, enabled}; }

    LegacyUIMenuInputButtonHintType type;
    const Message FieldMessageResource::*messages;
    std::int32_t number;
    bool isEnabled = true; // disabled hints are grey
};

// Shows the button hints of the field menus, and defines those that several pages share.
class MenuButtonHints {
public:
    using List = std::initializer_list<MenuButtonHint>;

    static void Show(LegacyUIMenuInputButtonHintList* hintList, const FieldMessageResource& messages, List hints);

    // Hints shared by most pages, and the complete lists of hints for popups.
    static const MenuButtonHint Confirm, Back, SubMenu;
    static List GetForAnswers(); // hints to confirm and to go back
    static List GetForConfirm();
    static List GetForSortFilter();
    static List GetForItemHelp();
};

} // namespace game
