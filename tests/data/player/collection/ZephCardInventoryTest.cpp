/*
 * Checks how a deck of five cards fills its slots and how the inventory takes over the server's
 * cards and decks. Card messages add to the cards already held, while a deck that is too long is
 * cut to five.
 */
#include "data/player/collection/ZephCardInventory.h"
#include "net/message/activity/ZephMessages.h"

#include <gtest/gtest.h>

namespace game {
namespace {

TEST(ZephCardDeck, FillsTheFirstFreeSlot) {
    ZephCardDeck deck;
    for (const std::int32_t id : {11, 12, 13, 14, 15})
        EXPECT_TRUE(deck.Add(id));
    EXPECT_TRUE(deck.IsCompleted());
    EXPECT_FALSE(deck.Add(16));
    // This frees index 2. Card 14 is then refused as a duplicate although a slot is free, and 16
    // lands between 12 and 14.
    EXPECT_TRUE(deck.Remove(13));
    EXPECT_FALSE(deck.Remove(13));
    EXPECT_FALSE(deck.Add(14));
    EXPECT_EQ(deck.GetCount(), 4);
    EXPECT_TRUE(deck.Add(16));
    EXPECT_EQ(deck.cardIds, (std::array{11, 12, 16, 14, 15}));
}

TEST(ZephCardInventory, ReadsCardsAndDecksOfTheServer) {
    ZephCardBattleEvent event;
    event.CardIds = {3, 1, 3};
    event.Decks.resize(4);
    event.Decks[1].cardIds = {1, 2, 3, 4, 5, 6}; // one card too many
    event.Decks[2].cardIds = {9};
    ZephCardInventory cards;
    EXPECT_FALSE(cards.IsSetByIndex(5, 1));
    cards.RecvHaveCardID(event);
    cards.RecvDecks(event);
    // The second message is merged: 1 is already known, 2 is appended, and 3 stays although it
    // isn't repeated.
    event.CardIds = {1, 2};
    cards.RecvHaveCardID(event);
    EXPECT_EQ(cards.haveCardID, (std::vector{3, 1, 2}));
    EXPECT_TRUE(cards.IsSetByIndex(5, 1));
    EXPECT_FALSE(cards.IsSetByIndex(6, 1));
    EXPECT_EQ(cards.Decks[2].GetCount(), 1);
    EXPECT_FALSE(cards.IsExistDeck(-1));
    EXPECT_FALSE(cards.IsExistDeck(3));
}

} // namespace
} // namespace game
