#pragma once

#include "ui/menuwidgets/sortfilter/LegacyUISortFilterPopup.h"

namespace game {

class GameConfigData;

// Chooses who may visit the player's house. When nobody is chosen, everybody may.
class LegacyUIRoomingLockMenu final : public LegacyUISortFilterPopup {
public:
    LegacyUIRoomingLockMenu(UICanvas& uiCanvas, const FieldMessageResource& message, const LegacyUICreator& uiCreator,
                            const GameConfigData& gameConfigData);

    // HousingEnterFlag bits.
    void SetLockFlag(std::int32_t enterFlag);
    std::int32_t GetCurrentEnterFlag() const;
};

} // namespace game
