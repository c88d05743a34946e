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

// The cards that a player holds. The player can touch the own ones: the chosen card stands out, until its button plays
// it or another touch puts it back.
class LegacyUIZephCardBattleHand {
public:
    using CardPtr = std::unique_ptr<LegacyUIZephCard>;

    LegacyUIZephCardBattleHand(const ZephCardBattleContext& context, engine::RectTransform& board, bool isOwn);
    ~LegacyUIZephCardBattleHand();
    void Destroy(); // destroys the cards, too

    void Update() { _animations.Update(); }
    void LocateObject();
    bool IsAnimation() const { return _animations.IsPlay(); }
    std::size_t GetCount() const { return _hand.size(); }
    void AddHand(CardPtr card = nullptr); // makes room for the card; without a card, the others only close the gap
    CardPtr PopZephCardByCardId(std::int32_t cardId); // null if the card isn't in the hand

    // These are only for the player's own hand.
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
    std::vector<CardPtr> _hand;         // from the left
    LegacyUIAnimationGroup _animations; // by the cards' ids
    std::int32_t _selectedCardId = 0;
    std::unique_ptr<Control> _control; // null for the opponent's
};

} // namespace game
