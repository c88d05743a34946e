#pragma once

#include "menus/zephcard/LegacyUIZephCard.h"
#include "ui/widgets/animation/LegacyUIAnimationGroup.h"

#include <cstddef>
#include <cstdint>
#include <memory>
#include <vector>

namespace game {

class UICanvas;
struct ZephCardBattleContext;

// The cards in a player's hand. The local player can tap a card to raise it. A button then plays the raised card;
// another tap lowers it.
class LegacyUIZephCardBattleHand {
public:
    using CardPtr = std::unique_ptr<LegacyUIZephCard>;

    LegacyUIZephCardBattleHand(const ZephCardBattleContext& context, engine::RectTransform& board, bool isOwn);
    ~LegacyUIZephCardBattleHand();
    void Destroy(); // also destroys the cards

    void Update() { _animations.Update(); }
    void LocateObject();
    bool IsAnimation() const { return _animations.IsPlay(); }
    std::size_t GetCount() const { return _hand.size(); }
    void AddHand(CardPtr card = nullptr);             // adds the card, if any, and centres the hand
    CardPtr PopZephCardByCardId(std::int32_t cardId); // null if the card isn't in the hand

    // These are only for the local player's hand.
    void SetEnableControl(bool enabled);
    bool GetSelectButtonPushedFlag() const;
    std::int32_t GetSelectedCardId() const { return _selectedCardId; } // 0 for none
    void ClearSelectedIndex();

private:
    class Control;

    void OnTap(engine::Vector2 position);
    void Move(std::size_t index, float y, float duration);

    UICanvas& _uiCanvas;
    const bool _isOwn, _isHideHand;
    LegacyUIObjectBase _rootObject;
    std::vector<CardPtr> _hand;         // from left to right
    LegacyUIAnimationGroup _animations; // by card ID
    std::int32_t _selectedCardId = 0;
    std::unique_ptr<Control> _control; // null in the opponent's hand
};

} // namespace game
