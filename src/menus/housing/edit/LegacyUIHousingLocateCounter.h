#pragma once

#include "ui/widgets/LegacyUIObjectBase.h"

#include <cstdint>
#include <string>

namespace game {

class CustomText;
class LegacyUICreator;
class Message;

// Shows the number of objects in the room, and of distinct object types. Numbers at their limit are red.
class LegacyUIHousingLocateCounter final : public LegacyUIObjectBase {
public:
    struct Count {
        bool operator==(const Count&) const = default;

        std::int32_t types = 0, typeLimit = 0;
        std::int32_t located = 0, locateLimit = 0;
    };

    LegacyUIHousingLocateCounter(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                                 const Message& housingMessage);

    void SetBlocks(const Count& count) { Show(_blocks, count); }
    void SetFurniture(const Count& count) { Show(_furniture, count); }

private:
    struct Row {
        engine::Ref<CustomText> title, types, located;
        Count count;
    };

    Row CreateRow(const LegacyUICreator& uiCreator, float y, const std::string& title) const;
    void Show(Row& row, const Count& count) const;

    const Message& _message;
    Row _blocks, _furniture;
};

} // namespace game
