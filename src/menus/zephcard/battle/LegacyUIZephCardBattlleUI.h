#pragma once

#include "menus/zephcard/battle/LegacyUIZephCardBattleDeck.h"
#include "menus/zephcard/battle/LegacyUIZephCardBattleHand.h"

namespace game {

// A player's side of the table: the local player's at the lower edge of the screen, the opponent's at the upper one. It
// slides out while a turn is shown.
class LegacyUIZephCardBattlleUI final : private IUIAnimationOpen, private IUIAnimationClose {
public:
    LegacyUIZephCardBattlleUI(const ZephCardBattleContext& context, const std::vector<std::int32_t>& cardIds,
                              bool isOwn);
    void Destroy();

    void StartOpenAnimation() { _animationObject.StartOpenAnimation(); }
    void StartCloseAnimation() { _animationObject.StartCloseAnimation(); }
    bool IsAnimation() const { return _animationObject.IsAnimation(); }
    void LocateObjects() { hand.LocateObject(); }
    // Deals a card, unless the player already holds three. Returns true once all dealt cards have reached their
    // positions.
    bool UpdateDealing();
    std::unique_ptr<LegacyUIZephCard> TakeCard(std::int32_t cardId); // takes a card from the hand or the pile

private:
    void UpdateOpenAnimation(float t) override;
    void UpdateCloseAnimation(float t) override;

    const engine::Vector2 _rootPos, _animationPos; // positions while shown on the table, and while slid out
    LegacyUIAnimationObjectNew _animationObject;

public:
    LegacyUIZephCardBattleDeck deck;
    LegacyUIZephCardBattleHand hand;
};

} // namespace game
