/*
 * Checks world::FindFaults and world::GetWorths against the game's own tables. The fixture loads
 * the tables, waits until they are ready and lists the sources of items from them. Three tests
 * then change something in the sources or the tables and look at what FindFaults reports; the last
 * one uses the worths to work out the profit of recycling.
 */
#include "app/GlobalData.h"
#include "data/master/MasterDatas.h"
#include "data/master/equip/MasterEquipRecycleData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/shop/MasterBoxGachaData.h"
#include "world/SampleWorld.h"
#include "world/supply/Sources.h"
#include "world/tables/Ids.h"
#include "world/tables/Prizes.h"

#include <algorithm>

namespace game {
namespace {

using world::Source;

class SampleSupply : public SampleWorld {
protected:
    SampleSupply() {
        GlobalData::LoadForTitle(true);
        GlobalData::LoadForField();
        Wait([] { return GlobalData::IsReady(); });
        sources = world::ListSources(tables);
    }

    // Bound before the constructor's body runs. So masterDatas has to exist by then, and loading
    // has to fill that object, not put another in its place.
    const MasterDatas& tables = *GlobalData::masterDatas;
    std::vector<Source> sources;
};

// The check of the build has to notice when one of these is taken away. Each is the item's only lasting source.
TEST_F(SampleSupply, ReportsItemsWhoseOnlySourceIsRemoved) {
    using Help = ItemHelpChunkType;
    constexpr struct {
        std::int32_t item;
        Help help; // `None`: a source that item help doesn't mention
    } cases[] = {
        {world::Flour, Help::NpcShopPlace},      // a shop
        {world::SunsetCore, Help::NpcShopPlace}, // an exchange
        {world::FlowerPot, Help::None},          // the market
        {world::OldFang, Help::DropPlace},
        {world::SoftFur, Help::HarvestPlace},
        {world::Driftwood, Help::FishingPlace},
        {world::RoseQuartz, Help::MiningPlace},
        {world::LakePendant, Help::TreasureHuntOwnPlace},
        {world::StarTonic, Help::AlchemyMethod},
        {world::Wool, Help::RideHarvestPlace},
    };
    EXPECT_TRUE(world::FindFaults(tables, sources).empty());
    for (const auto& [item, help] : cases) {
        std::vector<Source> rest = sources;
        // Takes away just the sources that have this help and also yield the item. One with
        // another help would stay and could hide the fault.
        std::erase_if(rest, [&, id = item, section = help](const Source& source) {
            return source.help == section && std::ranges::count(source.gains, id, &std::pair<int, int>::first) > 0;
        });
        const std::vector<std::string> faults = world::FindFaults(tables, rest);
        // The brackets belong to the searched text: without them, item 12 would also be found in a
        // fault about item 123.
        EXPECT_TRUE(std::ranges::any_of(faults, [number = "(item " + std::to_string(item) + ")"](const auto& fault) {
            return fault.find(number) != fault.npos;
        })) << tables.masterItemData->GetById(item)->name;
    }
}

TEST_F(SampleSupply, ReportsShopsThatPayMoreThanAnItemIsWorth) {
    sources.push_back({.costs = {{world::Honey, 2}}, .gold = -80}); // honey costs 40
    EXPECT_TRUE(world::FindFaults(tables, sources).empty());
    // Negative gold goes to the player. Two honey are worth 2 * 40 = 80, so 80 is still allowed
    // and 81 is one too many.
    sources.back().gold = -81;
    EXPECT_EQ(world::FindFaults(tables, sources).size(), 1u);
}

TEST_F(SampleSupply, ReportsBoxesWhosePrizesSellForMoreThanTheirDrawsCost) {
    // `tables` refers to the same object, so FindFaults sees the lower price although `sources`
    // was listed before the change.
    for (BoxGachaGroupData& group : GlobalData::masterDatas->masterBoxGachaData->records)
        for (BoxGachaData& box : group.datas)
            if (box.boxGachaId == world::DreamBox)
                box.costZell -= 20;
    EXPECT_EQ(world::FindFaults(tables, sources).size(), 1u);
}

// Buys each piece of equipment in its shop, recycles it, and sells the parts.
TEST_F(SampleSupply, RecyclingBoughtEquipmentMakesNoProfit) {
    auto worths = world::GetWorths(tables, sources);
    std::int32_t found = 0;
    for (const Source& article : sources) {
        // Picks articles that cost gold alone; those without a row in the recycling table are
        // skipped below.
        const auto* const parts = article.help == ItemHelpChunkType::NpcShopPlace && article.costs.empty()
                                      ? tables.masterEquipRecycleConvertItemData->GetById(article.gains.at(0).first)
                                      : nullptr;
        if (!parts)
            continue;
        std::int32_t gold = 0;
        for (const EquipRecycleConvertedItemData& part : parts->convertedItemData)
            gold += worths[part.itemId] * part.itemNum;
        // Getting back the full price is allowed. The second check fails if the parts are worth
        // nothing, which would make the first one meaningless.
        EXPECT_LE(gold, article.gold) << parts->id;
        EXPECT_GT(gold, 0) << parts->id;
        ++found;
    }
    // Keeps the test from passing because the loop skipped nearly everything.
    EXPECT_GT(found, 20);
}

} // namespace
} // namespace game
