#pragma once

#include "core/message/Message.h"

namespace game {

class SaveData;

// The message tables of the field, and the common one, which everything uses.
class FieldMessageResource {
public:
    void Load(const SaveData& /*saveData*/) {}
    void Destroy() { commonMessage.Destroy(); }

    Message commonMessage;
    Message fieldMessage;
    Message equipSlotMenuMessage;
    Message shopMessage;
    Message questMenuMessage;
    Message systemMenuMessage;
    Message configMessage;
    Message vrMenuMessage;
};

} // namespace game
