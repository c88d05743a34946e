#include "app/GlobalData.h"
#include "app/const/BattleTypes.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/item/ItemSortType.h"
#include "field/FieldMessageResource.h"
#include "ui/menuwidgets/sortfilter/ItemFilterType.h"
#include "ui/menuwidgets/sortfilter/LegacyUISortFilterItem.h"
#include "ui/panel/PanelFixture.h"

namespace game {
namespace {

using engine::KeyCode;
using Pushed = LegacyUISortFilterPopup::PushedButtonType;

class SortFilter : public LoadedPanelFixture {
protected:
    // Until it answers.
    Pushed Run(LegacyUISortFilterPopup& popup, int frames = 30) {
        for (int i = 0; i < frames; ++i) {
            driver->Frames(1);
            const Pushed pushed = popup.GetPushedButtonType();
            popup.Update();
            if (pushed != Pushed::None)
                return pushed;
        }
        return Pushed::None;
    }
    void Tap(std::string_view text) {
        const auto place = driver->FindText(text);
        ASSERT_TRUE(place) << text;
        driver->Tap(*place);
    }
    static std::vector<std::int32_t> GetTypes(const LegacyUISortFilterPopup& popup) {
        std::vector<std::int32_t> types;
        for (const SortFilterTypeData& data : popup.GetFilterData())
            types.push_back(data.type);
        return types;
    }

    const FieldMessageResource& message = *GlobalData::messageResource;
    LegacyUISortFilterItem filter{SortFilterTypeCategory::Filter, GetLayer(), message, main->GetUICreator()};
    LegacyUISortFilterItem sort{SortFilterTypeCategory::Sort, GetLayer(), message, main->GetUICreator()};
};

TEST_F(SortFilter, ChoosesAnyNumberOfEntries) {
    using Types = std::vector<std::int32_t>;
    filter.CreateHousingItemFilterText();
    filter.SetFilterData({{7, 0, ""}, {62, 1, ""}, {58, 9, ""}}); // without the one that isn't here
    EXPECT_EQ(filter.GetFilterData()[1].group, 1);
    filter.Open();
    EXPECT_EQ(Run(filter), Pushed::None);
    Tap("ノーマル");
    Tap("レア");
    driver->Frames(1);
    EXPECT_EQ(GetTypes(filter), (Types{58, 6}));
    Tap("すべて選択");
    driver->Frames(1);
    EXPECT_EQ(GetTypes(filter), (Types{6, 7, 8, 9, 10, 58, 59}));
    Tap("すべて解除");
    const engine::Vector2 decide = driver->FindText("決定").value_or(engine::Vector2{});
    driver->Press(decide);
    driver->Frames(1);
    driver->Release(decide);
    EXPECT_EQ(Run(filter), Pushed::Decision);
    EXPECT_TRUE(filter.GetFilterData().empty());
    filter.RestoreSelectedIndex();
    EXPECT_EQ(GetTypes(filter), (Types{7, 58}));
    filter.Close();
    Run(filter);
    EXPECT_FALSE(filter.IsActive());
}

TEST_F(SortFilter, ChoosesOneSort) {
    sort.CreateItemSortText();
    sort.SetSelectedIndexByTag(static_cast<std::int32_t>(ItemSortType::RareRankAsc));
    sort.Open();
    sort.SetInputControlTarget(true);
    Run(sort);
    const auto press = [&](KeyCode key) {
        driver->HoldKey(key);
        const Pushed pushed = Run(sort, 2);
        driver->ReleaseKey(key);
        return pushed == Pushed::None ? Run(sort, 2) : pushed;
    };
    EXPECT_EQ(press(KeyCode::DownArrow), Pushed::None);
    EXPECT_EQ(press(KeyCode::RightArrow), Pushed::None);
    EXPECT_EQ(press(KeyCode::Return), Pushed::None);
    EXPECT_EQ(sort.GetSelectedType(), static_cast<std::int32_t>(ItemSortType::RareRankAsc));
    EXPECT_EQ(press(KeyCode::UpArrow), Pushed::None);
    EXPECT_EQ(press(KeyCode::Return), Pushed::None);
    EXPECT_EQ(sort.GetSelectedType(), static_cast<std::int32_t>(ItemSortType::DefaultDesc));
    EXPECT_EQ(press(KeyCode::Escape), Pushed::Close);
    sort.RestoreSelectedIndex();
    EXPECT_EQ(sort.GetSelectedType(), static_cast<std::int32_t>(ItemSortType::RareRankAsc));
}

TEST(ItemFilter, TakesOneOfEachGroup) {
    using Filter = ItemFilterType;
    using Group = LegacyUISortFilterItem::FilterGroup;
    const auto entry = [](Filter filter, Group group) {
        return SortFilterTypeData{static_cast<std::int32_t>(filter), static_cast<std::int32_t>(group), ""};
    };
    ItemData item;
    item.rareRank = 2;
    item.elementalType = ElementalType::Fire;
    item.itemCategory = ItemCategory::Hands;
    const SortFilterTypeData rare = entry(Filter::RareRankRare, Group::RareRank),
                             legend = entry(Filter::RareRankLegend, Group::RareRank),
                             fire = entry(Filter::FireElemental, Group::Elemental),
                             water = entry(Filter::WaterElemental, Group::Elemental),
                             fists = entry(Filter::BareHands, Group::ItemCategory),
                             money = entry(Filter::Currency, Group::ItemCategory),
                             map = entry(Filter::TreasureHuntMap, Group::ItemCategory),
                             other = entry(Filter::AlchemyOther, Group::ItemCategory);
    const struct {
        std::vector<SortFilterTypeData> filter;
        bool isSkipped;
    } cases[] = {{{}, false},           {{legend, fire, rare}, false},
                 {{rare, water}, true}, {{legend, fire}, true},
                 {{fists, map}, false}, {{money}, false},
                 {{map}, true},         {{other, rare}, true}};
    for (const auto& [filter, isSkipped] : cases)
        EXPECT_EQ(LegacyUISortFilterItem::IsSkipFilter(item, filter), isSkipped);
}

} // namespace
} // namespace game
