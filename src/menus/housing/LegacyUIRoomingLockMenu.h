#pragma once

#include "ui/menuwidgets/sortfilter/LegacyUISortFilterPopup.h"

namespace game {

class GameConfigData;

// Selects who may visit the player's house. An empty selection allows all players.
class LegacyUIRoomingLockMenu final : public LegacyUISortFilterPopup {
public:
    LegacyUIRoomingLockMenu(UICanvas& uiCanvas, const FieldMessageResource& message, const LegacyUICreator& uiCreator,
                            const GameConfigData& gameConfigData);

    // HousingEnterFlag bits.
    void SetLockFlag(std::int32_t enterFlag);
    std::int32_t GetCurrentEnterFlag() const;
};

} // namespace game
