#pragma once

#include "menus/zephcard/LegacyUIZephCard.h"
#include "ui/widgets/animation/LegacyUIAnimationGroup.h"

#include <memory>

namespace game {

class UICanvas;

// The two cards of a turn, in the centre of the table. They move there from the players' hands, collide, and are swept
// off the table.
class LegacyUIZephCardBattlePlace {
public:
    using CardPtr = std::unique_ptr<LegacyUIZephCard>;

    explicit LegacyUIZephCardBattlePlace(const UICanvas& uiCanvas) : _uiCanvas(uiCanvas) {}
    ~LegacyUIZephCardBattlePlace() { ClearCard(); }

    void SetCard(CardPtr own, CardPtr opponent); // replaces the cards of the previous turn
    void ClearCard();
    void Update();
    bool IsAnimation() const { return _animations.IsPlay(); }
    void LoacateObject();

    void StartAnimationStartPos(); // moves both cards to the centre
    void StartAnimationOwnAttack();
    void StartAnimationOpponentAttack();
    void StartAnimationOut();

    CardPtr ownCard, opponentCard; // null without a card

private:
    template <class Use>
    void ForEachCard(Use use) const { // calls `use` with each card, and with true for the player's own
        for (const CardPtr* const card : {&ownCard, &opponentCard})
            if (*card)
                use(**card, card == &ownCard);
    }
    void Attack(const CardPtr& card, float distance);

    const UICanvas& _uiCanvas;
    LegacyUIAnimationGroup _animations;
};

} // namespace game
