#pragma once

#include "ui/widgets/input/LegacyUIMenuInputActionSet.h"

#include <cstdint>
#include <initializer_list>

namespace game {

class FieldMessageResource;
class LegacyUIMenuInputButtonHintList;
class Message;

// A key or button, and what it does.
struct MenuButtonHint {
    LegacyUIMenuInputButtonHintType type;
    const Message FieldMessageResource::*messages;
    std::int32_t number;
};

// What menus of the field tell about keys and buttons.
class MenuButtonHints {
public:
    using List = std::initializer_list<MenuButtonHint>;

    static void Show(LegacyUIMenuInputButtonHintList* hintList, const FieldMessageResource& messages, List hints);

    // Hints that all of these menus need.
    static List GetForAnswers(bool canCancel);
    static List GetForSortFilter();
    static List GetForItemHelp();
};

} // namespace game
