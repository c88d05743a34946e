/*
 * Checks the storage requests, which all travel as SortIdReq and differ in their operation and in
 * the optional parameters they fill. Each test sends a command through a RequestReceiver and
 * verifies both the expected parameters and the absence of those that belong to another operation.
 */
#include "data/player/ConfigData.h"
#include "net/command/RequestReceiver.h"
#include "net/message/SortIdMessages.h"

namespace game {
namespace {

TEST(StorageCommands, SettingsAreRequestedByKeyInOrder) {
    RequestReceiver server;
    server.requests.SendGetSystemConfigData({SystemConfigDataType::VolumeBGM, SystemConfigDataType::TrophyVisible});
    auto request = server.Take<SortIdReq>();
    EXPECT_EQ(request.OperationBinary, SortIdOperationCode::GetSystemConfigData);
    ASSERT_TRUE(request.SystemConfigDataParams);
    ASSERT_EQ(request.SystemConfigDataParams->size(), 2u);
    // The keys keep the order of the call: VolumeBGM is sent as 1 and TrophyVisible as 63.
    EXPECT_EQ(request.SystemConfigDataParams->at(0).configKey, 1);
    EXPECT_EQ(request.SystemConfigDataParams->at(1).configKey, 63);

    server.requests.SendGetSystemConfigData({});
    request = server.Take<SortIdReq>();
    // An empty selection still sends the list, with no entries, rather than leaving it out.
    EXPECT_TRUE(request.SystemConfigDataParams && request.SystemConfigDataParams->empty());
}

TEST(StorageCommands, RewardBoxRequestsContainOnlyTheirParameters) {
    RequestReceiver server;
    server.requests.SendTemporaryRewardBoxGetList(20, 39, SortItemPresentBoxParameter::DescendRare, {});
    const auto list = server.Take<SortIdReq>().TemporaryRewardBoxParam;
    ASSERT_TRUE(list && list->RequestPage);
    EXPECT_EQ(list->Operation, TemporaryRewardBoxOperationCode::GetList);
    EXPECT_EQ(list->RequestPage->EndIndex, 39);
    EXPECT_FALSE(list->RequestIds);

    server.requests.SendTemporaryRewardBoxReceive({4, 2});
    const auto receive = server.Take<SortIdReq>().TemporaryRewardBoxParam;
    ASSERT_TRUE(receive);
    EXPECT_EQ(receive->Operation, TemporaryRewardBoxOperationCode::Receive);
    // The IDs must arrive as given, 4 before 2, and not sorted.
    EXPECT_EQ(receive->RequestIds, (std::vector<std::int32_t>{4, 2}));
    EXPECT_FALSE(receive->RequestPage);
}

} // namespace
} // namespace game
