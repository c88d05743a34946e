#pragma once

#include "menus/zephcard/LegacyUIZephCard.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace game {

struct ZephCardBattleContext;

// Shows the player's deck before a match, until the player confirms it.
class LegacyUIZephCardBattleDeckSelect {
public:
    explicit LegacyUIZephCardBattleDeckSelect(const ZephCardBattleContext& context);
    ~LegacyUIZephCardBattleDeckSelect();

    void Update();
    void SetActive(bool active);
    bool GetIsSelectButtonPushedFlag() const { return _selectButton->GetPushedFlag(); }
    std::int32_t GetSelectedDeckIndex() const { return 0; } // there is only one deck

private:
    void AddCard(const ZephCardBattleContext& context, const ZephCardData& row, float x);

    LegacyUIObjectBase _rootObject;
    std::unique_ptr<LegacyUIRawImageButton> _selectButton;
    std::vector<std::unique_ptr<LegacyUIZephCard>> _card;
};

} // namespace game
