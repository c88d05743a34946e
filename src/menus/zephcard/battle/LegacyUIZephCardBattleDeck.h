#pragma once

#include "menus/zephcard/LegacyUIZephCard.h"

#include <cstddef>
#include <memory>
#include <vector>

namespace game {

struct ZephCardBattleContext;

// The pile that a player's cards are dealt from.
class LegacyUIZephCardBattleDeck {
public:
    using CardPtr = std::unique_ptr<LegacyUIZephCard>;

    LegacyUIZephCardBattleDeck(const ZephCardBattleContext& context, engine::RectTransform& board,
                               const std::vector<std::int32_t>& cardIds, bool isOwn);
    void Destroy(); // with the cards that are left

    bool IsLoading();                                 // call it once a frame until it isn't any more
    CardPtr PopZephCard();                            // the next one; null when there is none left
    CardPtr PopZephCardByCardId(std::int32_t cardId); // null for one that isn't there
    std::size_t GetCardCount() const { return _hand.size(); }

private:
    CardPtr Take(std::vector<CardPtr>::iterator card);

    LegacyUIObjectBase _rootObject;
    std::vector<CardPtr> _hand; // the first is dealt next
    LegacyUIRawImage _deck;     // lies over them
};

} // namespace game
