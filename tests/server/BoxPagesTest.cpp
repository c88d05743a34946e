/*
 * Checks that a warehouse and two boxes list the same goods sorted, filtered and cut into pages in
 * the same way. The fixture gives one player three items and puts them into the three places, so
 * that one expected page can be compared with three answers. Helpers turn the different messages
 * into a common Page of plain numbers. The tests then vary range, order and filter, fill several
 * pages of the warehouse, and add money to the two boxes.
 */
#include "data/master/item/MasterItemData.h"
#include "data/player/item/ItemFilterType.h"
#include "data/player/item/ItemWarehouse.h"
#include "data/player/item/SortFilterTypeData.h"
#include "net/message/SortIdMessages.h"
#include "net/message/item/ItemStorageMessages.h"
#include "server/ServiceFixture.h"
#include "server/game/Boxes.h"

namespace game {
namespace {

// The warehouse, the present box and the reward box are listed page by page, in the order and with the filter that the
// player has chosen.
class BoxPages : public ServiceFixture {
protected:
    using Filters = std::vector<ItemFilterType>;
    struct Page {
        std::vector<std::int32_t> entries; // item IDs, or an amount of money
        std::int32_t count = 0;            // of entries on all pages

        bool operator==(const Page&) const = default;
        friend void PrintTo(const Page& page, std::ostream* out) {
            *out << testing::PrintToString(page.entries) << " of " << page.count;
        }
    };

    enum Thing : std::int32_t { Hatchet = 1, Gown, Longbow };
    static constexpr std::int32_t gold = 500, gems = 600;

    BoxPages() {
        // Hatchet and Longbow share family 2, so sorting by category has a tie: the tests expect
        // Hatchet before Longbow both ascending and descending. The ranks 3, 1, 2 lead to an order
        // that differs from that of the IDs and of the times.
        for (const auto& [id, category, family, rank] : {std::tuple{Hatchet, ItemCategory::Axe, 2, 3},
                                                         {Gown, ItemCategory::Body, 1, 1},
                                                         {Longbow, ItemCategory::Bow, 2, 2}}) {
            ItemData& item = world.tables.masterItemData->records.emplace_back();
            item.id = id;
            item.itemCategory = category;
            item.itemFamily = static_cast<ItemFamily>(family);
            item.rareRank = rank;
        }
        mira = &LogIn("mira");
        TradePacketParameter goods;
        for (const Thing thing : {Longbow, Hatchet, Gown}) { // the oldest first
            ItemDataPacketParameter item = mira->Get(server::storageShelf, Give(*mira, thing, 1, server::storageShelf));
            // The unique ID serves as the time, which gives the items distinct times without
            // moving a clock. They are in the order of giving as long as later items get higher
            // IDs.
            item.obtainedTime.ticksOfUniversalTime = item.itemUniqueId;
            // The item is a local copy, so it has to be put back for the warehouse to know its new
            // time.
            mira->Put(server::storageShelf, item, item.itemUniqueId);
            goods.itemDatas.push_back(item);
        }
        server::SendPresent(*mira, goods);
        server::PutIntoRewardBox(*mira, goods, TemporaryRewardBoxType::NormalEnemy);
    }

    // An empty list of filters passes through here too and stands for no restriction: the cases
    // without a filter expect the full count of 3.
    static std::vector<InventoryFilterParameter> ToParameters(const Filters& filters) {
        std::vector<SortFilterTypeData> list;
        for (const ItemFilterType filter : filters)
            list.emplace_back().type = static_cast<std::int32_t>(filter);
        return ItemWarehouse::FilterListToFilterParam(list);
    }
    template <class Request>
    static Request MakeRequest(std::int32_t first, std::int32_t last, SortItemPresentBoxParameter order,
                               const Filters& filters) {
        Request request;
        request.startIndex = first;
        request.endIndex = last;
        request.sortCategory = order;
        request.inventoryFilter = ToParameters(filters);
        return request;
    }
    Page ListWarehouse(std::int32_t first, std::int32_t last, SortItemPresentBoxParameter order,
                       const Filters& filters) {
        const auto answer =
            Ask<ItemStorageListPageEvent>(*mira, MakeRequest<ItemStorageListPageReq>(first, last, order, filters));
        Page page{{}, answer.FilterdStorageNum};
        for (const ItemDataPacketParameter& item : answer.ItemData)
            page.entries.push_back(item.itemId);
        return page;
    }
    // Adds three fields, of which an entry is expected to fill one while the others are 0: a
    // present of 500 gold gives 0 + 500 + 0.
    Page ListPresents(std::int32_t first, std::int32_t last, SortItemPresentBoxParameter order,
                      const Filters& filters) {
        const auto answer =
            Ask<ReferenceDeliveryBoxEvent>(*mira, MakeRequest<ItemPresentBoxPageReq>(first, last, order, filters));
        Page page{{}, answer.FilterdDeliveryBoxNum};
        for (const LoginBonusParameter& present : answer.BonusItems)
            page.entries.push_back(present.Contents.ItemMstId + present.Contents.Gold + present.Contents.Gem);
        return page;
    }
    // The page request sits inside two optional parts, which have to be created with emplace
    // before their fields are set. On the way back, value() throws if a part is absent, so an
    // incomplete answer fails the test.
    Page ListRewards(std::int32_t first, std::int32_t last, SortItemPresentBoxParameter order, const Filters& filters) {
        SortIdReq request;
        request.OperationBinary = SortIdOperationCode::TemporaryRewardBox;
        request.TemporaryRewardBoxParam.emplace().Operation = TemporaryRewardBoxOperationCode::GetList;
        TemporaryRewardBoxPageParameter& asked = request.TemporaryRewardBoxParam->RequestPage.emplace();
        asked.StartIndex = first;
        asked.EndIndex = last;
        asked.SortCategory = order;
        asked.InventoryFilters = ToParameters(filters);
        const auto answer = Ask<SortIdEvent>(*mira, request).TemporaryRewardBoxParam.value();
        Page page{{}, answer.NumberParam.value().FilteredNumber.value().Value};
        for (const TemporaryRewardBoxContentParameter& reward : answer.Contents.value())
            page.entries.push_back(reward.Item ? reward.Item->ItemMstId : reward.IntData.value().Value);
        return page;
    }

    server::Player* mira = nullptr;
};

TEST_F(BoxPages, AreSortedAndFilteredByTheServer) {
    using enum SortItemPresentBoxParameter;
    // First and last are indices from 0, both included, and apply after filtering: Axe and Bow
    // leave Longbow and Hatchet, so 1 to 1 gives Hatchet. A range behind the end gives no entries
    // but still the count of 3. For two filters of the same kind, one match is enough.
    const struct {
        std::int32_t first, last;
        SortItemPresentBoxParameter order;
        Filters filters;
        Page page;
    } cases[] = {
        {0, 19, AscendObtained, {}, {{Longbow, Hatchet, Gown}, 3}},
        {0, 19, DescendObtained, {}, {{Gown, Hatchet, Longbow}, 3}},
        {0, 19, AscendRare, {}, {{Gown, Longbow, Hatchet}, 3}},
        {0, 19, DescendRare, {}, {{Hatchet, Longbow, Gown}, 3}},
        {0, 19, AscendCategory, {}, {{Gown, Hatchet, Longbow}, 3}},
        {0, 19, DescendCategory, {}, {{Hatchet, Longbow, Gown}, 3}},
        {0, 1, AscendObtained, {}, {{Longbow, Hatchet}, 3}},
        {2, 3, AscendObtained, {}, {{Gown}, 3}},
        {4, 5, AscendObtained, {}, {{}, 3}},
        {0, 19, AscendObtained, {ItemFilterType::Axe}, {{Hatchet}, 1}},
        {0, 19, AscendObtained, {ItemFilterType::Axe, ItemFilterType::Bow}, {{Longbow, Hatchet}, 2}},
        {1, 1, AscendObtained, {ItemFilterType::Axe, ItemFilterType::Bow}, {{Hatchet}, 2}},
        {0, 19, AscendObtained, {ItemFilterType::Axe, ItemFilterType::RareRankRare}, {{}, 0}}, // both have to match
    };
    for (const auto& [first, last, order, filters, page] : cases) {
        SCOPED_TRACE(&page - &cases[0].page);
        EXPECT_EQ(ListWarehouse(first, last, order, filters), page);
        EXPECT_EQ(ListPresents(first, last, order, filters), page);
        EXPECT_EQ(ListRewards(first, last, order, filters), page);
    }
}

TEST_F(BoxPages, WarehousesHaveManyPages) {
    // With the three items of the fixture there are 100, of which 98 are gowns. Sorted by category
    // these take the indices 0 to 97, so on the page from 80 to 99 the last gown is entry 17 and
    // the Hatchet entry 18.
    for (int i = 0; i < 97; ++i)
        Give(*mira, Gown, 1, server::storageShelf);
    const Page last = ListWarehouse(80, 99, SortItemPresentBoxParameter::AscendCategory, {});
    EXPECT_EQ(last.count, 100);
    ASSERT_EQ(last.entries.size(), 20u);
    EXPECT_EQ(last.entries[17], Gown);
    EXPECT_EQ(last.entries[18], Hatchet);
}

TEST_F(BoxPages, MoneyHasItsOwnFilters) {
    TradePacketParameter money;
    money.gold = gold;
    money.gem = gems;
    server::SendPresent(*mira, money);
    server::PutIntoRewardBox(*mira, money, TemporaryRewardBoxType::NormalEnemy);
    // Currency matches both amounts, whereas the narrower filters pick one or, for
    // CurrencyKariGold, none, which a default Page with a count of 0 expresses. The last row shows
    // that money doesn't slip through a filter for items.
    for (const auto& [filter, page] : {std::pair{ItemFilterType::Currency, Page{{gold, gems}, 2}},
                                       {ItemFilterType::CurrencyZell, Page{{gold}, 1}},
                                       {ItemFilterType::CurrencyGem, Page{{gems}, 1}},
                                       {ItemFilterType::CurrencyKariGold, Page{}},
                                       {ItemFilterType::Body, Page{{Gown}, 1}}}) {
        EXPECT_EQ(ListPresents(0, 19, SortItemPresentBoxParameter::AscendObtained, {filter}), page);
        EXPECT_EQ(ListRewards(0, 19, SortItemPresentBoxParameter::AscendObtained, {filter}), page);
    }
}

} // namespace
} // namespace game
