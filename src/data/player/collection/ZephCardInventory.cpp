/*
 * Stores card decks of fixed size and the cards that the player owns. In a deck, 0 marks an empty
 * slot, so adding, removing and counting work by searching for 0 or for an ID. Packets add to the
 * owned cards, but overwrite decks by position.
 */
#include "data/player/collection/ZephCardInventory.h"

#include "data/master/card/MasterZephCardData.h"
#include "net/message/activity/ZephMessages.h"

#include <algorithm>

namespace game {

void ZephCardDeck::FromPacket(const ZephCardBattleDeckParameter& param) {
    deckName = param.name;
    cardIds = {};
    // Missing IDs leave slots at 0 and surplus ones are dropped: 3 IDs leave two slots empty, and
    // of 7 the last two are lost.
    std::copy_n(param.cardIds.begin(), std::min(param.cardIds.size(), cardIds.size()), cardIds.begin());
}

bool ZephCardDeck::Add(std::int32_t cardId) {
    const auto place = std::ranges::find(cardIds, 0);
    // An ID of 0 is always refused, because it is found whenever there is a free slot.
    if (Contains(cardId) || place == cardIds.end())
        return false;
    *place = cardId;
    return true;
}

// The other cards keep their slots; Add can fill the gap later.
bool ZephCardDeck::Remove(std::int32_t cardId) {
    const auto place = std::ranges::find(cardIds, cardId);
    if (place == cardIds.end())
        return false;
    *place = 0;
    return true;
}

bool ZephCardDeck::Contains(std::int32_t cardId) const { return std::ranges::find(cardIds, cardId) != cardIds.end(); }

std::int32_t ZephCardDeck::GetCount() const {
    return static_cast<std::int32_t>(cardIds.size()) - static_cast<std::int32_t>(std::ranges::count(cardIds, 0));
}

std::int32_t ZephCardDeck::GetTotalCost(const MasterZephCardData& masterTable) const {
    std::int32_t cost = 0;
    for (const std::int32_t id : cardIds)
        if (const ZephCardData* card = masterTable.GetById(id))
            cost += static_cast<std::int32_t>(card->rarity);
    return cost;
}

void ZephCardInventory::RecvHaveCardID(const ZephCardBattleEvent& packet) {
    for (const std::int32_t id : packet.CardIds)
        if (!IsHave(id))
            haveCardID.push_back(id);
}

void ZephCardInventory::RecvDecks(const ZephCardBattleEvent& packet) {
    // Never shrinks: a packet with two decks leaves a third one as it was.
    Decks.resize(std::max(Decks.size(), packet.Decks.size()));
    for (std::size_t i = 0; i < packet.Decks.size(); ++i)
        Decks[i].FromPacket(packet.Decks[i]);
}

bool ZephCardInventory::IsHave(std::int32_t cardId) const {
    return std::ranges::find(haveCardID, cardId) != haveCardID.end();
}

bool ZephCardInventory::IsExistDeck(std::int32_t deckIndex) const {
    // Decks beyond MaxDeckNum don't count: with 5 received, the valid indices are 0 to 2.
    return deckIndex >= 0 && deckIndex < std::min(MaxDeckNum, static_cast<std::int32_t>(Decks.size()));
}

bool ZephCardInventory::IsSetByIndex(std::int32_t cardId, std::int32_t deckIndex) const {
    return IsExistDeck(deckIndex) && Decks[static_cast<std::size_t>(deckIndex)].Contains(cardId);
}

} // namespace game
