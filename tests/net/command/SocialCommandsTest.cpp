/*
 * Checks that party and trade requests contain just the members that the server version and the
 * operation call for. Commands go through a RequestReceiver, and the tests look at which optional
 * members survive the transfer. The network version comes from a GameConfigData, which is passed
 * to the party list command but reached through a static pointer by the trade commands.
 */
#include "data/player/GameConfigData.h"
#include "net/command/RequestReceiver.h"
#include "net/message/social/DealingMessages.h"
#include "net/message/social/PartyMessages.h"

namespace game {
namespace {

TEST(SocialCommands, PartyListContainsOperationForNewServersOnly) {
    RequestReceiver server;
    GameConfigData config;
    // Version 121 is the last without the operation. It has to be absent there, whereas from 122
    // on it is present with the value 0.
    config.SetNetworkVersion(121);
    server.requests.SendPartyList(config);
    EXPECT_FALSE(server.Take<PartyListReq>().Operation);
    config.SetNetworkVersion(122);
    server.requests.SendPartyList(config);
    const auto list = server.Take<PartyListReq>();
    ASSERT_TRUE(list.Operation);
    EXPECT_EQ(list.Operation->value, 0);

    server.requests.SendPartyChangeLeader(9);
    const auto leader = server.Take<PartyListReq>();
    ASSERT_TRUE(leader.Operation && leader.TargetId);
    EXPECT_EQ(leader.Operation->value, 1);
    EXPECT_EQ(leader.TargetId->Value, 9);
}

TEST(SocialCommands, RecruitingRequestContainsOnlyPlayerInput) {
    RequestReceiver server;
    PartyRecruitParameter received;
    received.Message = "Dragon";
    // The name and the count stand for data that came from the server; only the message may be
    // sent back.
    received.PartyLeaderName = "Mira";
    received.PartyCount.emplace();
    server.requests.SendPartyChangeRecruit(received);
    const auto request = server.Take<PartyListReq>();
    EXPECT_EQ(request.RecruitParam->Message, "Dragon");
    EXPECT_FALSE(request.RecruitParam->PartyLeaderName || request.RecruitParam->PartyCount);
}

TEST(SocialCommands, TradeOfferFitsServerVersion) {
    GameConfigData config;
    // All command buffers share this pointer, so it has to be set before an offer is sent.
    NetworkCommandBuffer::gameConfigData = &config;
    config.SetNetworkVersion(1);
    RequestReceiver server;
    DealingTradePacketParameter offer;
    offer.gold = 7;
    offer.likePoint = 5; // requires network version 2
    server.requests.SendDealingItemChoice(1, offer);
    const auto older = server.Take<DealingItemChoiceReq>();
    ASSERT_TRUE(older.DealingItemList && !older.DealingItemList2);
    EXPECT_EQ(older.DealingItemList->gold, 7);
    // The like points are dropped at version 1, so the 5 arrives as 0.
    EXPECT_EQ(older.DealingItemList->likePoint, 0);

    DealingTradePacketParameter2 newOffer;
    newOffer.gold = 8;
    newOffer.itemDatas.resize(1);
    newOffer.itemDatas[0].accessoryValues = {1};
    newOffer.itemDatas[0].Locked = true;
    server.requests.SendDealingItemChoice(1, newOffer);
    const auto newer = server.Take<DealingItemChoiceReq>();
    // The type of the offer selects the list that is filled; the other one stays absent.
    ASSERT_TRUE(!newer.DealingItemList && newer.DealingItemList2);
    EXPECT_EQ(newer.DealingItemList2->gold, 8);
    const DealingItemDataPacketParameter& item = newer.DealingItemList2->itemDatas.at(0);
    EXPECT_TRUE(item.accessoryValues.empty() && !item.Locked) << "only the server tells these";
}

} // namespace
} // namespace game
