#pragma once

#include "menus/zephcard/battle/LegacyUIZephCardBattleDeck.h"
#include "menus/zephcard/battle/LegacyUIZephCardBattleHand.h"

namespace game {

// A player's side of the table: the player's own along the lower edge of the screen, the opponent's along the upper
// one. While a turn is shown, it is out of the way.
class LegacyUIZephCardBattlleUI final : private IUIAnimationOpen, private IUIAnimationClose {
public:
    LegacyUIZephCardBattlleUI(const ZephCardBattleContext& context, const std::vector<std::int32_t>& cardIds,
                              bool isOwn);
    void Destroy();

    void StartOpenAnimation() { _animationObject.StartOpenAnimation(); }
    void StartCloseAnimation() { _animationObject.StartCloseAnimation(); }
    bool IsAnimation() const { return _animationObject.IsAnimation(); }
    void LocateObjects() { hand.LocateObject(); }
    // Deals a card, unless the player holds three. True once all of them lie where they belong.
    bool UpdateDealing();
    std::unique_ptr<LegacyUIZephCard> TakeCard(std::int32_t cardId); // also one that isn't dealt yet

private:
    void UpdateOpenAnimation(float t) override;
    void UpdateCloseAnimation(float t) override;

    const engine::Vector2 _rootPos, _animationPos; // on the table, and out of the way
    LegacyUIAnimationObjectNew _animationObject;

public:
    LegacyUIZephCardBattleDeck deck;
    LegacyUIZephCardBattleHand hand;
};

} // namespace game
