/*
 * Checks sort and filter popups in two ways. The fixture tests open real popups, tap or press
 * keys, and compare the selection that the popup returns. The other tests call the static skip
 * functions directly with hand-made data, where true means that the entry is hidden. Both sides
 * share SortFilterTypeData, which pairs a filter type with a group: types within a group are
 * alternatives, while different groups must match together.
 */
#include "app/GlobalData.h"
#include "core/const/BattleTypes.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "data/master/MasterAbilityEffect.h"
#include "data/master/equip/MasterEquipCoreData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/job/MasterJobFamilyRelationData.h"
#include "data/master/skill/SkillData.h"
#include "data/player/item/ItemFilterType.h"
#include "data/player/item/ItemSortType.h"
#include "data/text/FieldMessageResource.h"
#include "net/message/social/FriendMessages.h"
#include "ui/menuwidgets/sortfilter/LegacyUISortFilterEquipSlotCore.h"
#include "ui/menuwidgets/sortfilter/LegacyUISortFilterItem.h"
#include "ui/menuwidgets/sortfilter/LegacyUISortFilterSkill.h"
#include "ui/menuwidgets/sortfilter/SocialSortFilters.h"
#include "ui/panel/PanelFixture.h"

namespace game {
namespace {

using engine::KeyCode;
using PushedButton = LegacyUISortFilterPopup::PushedButtonType;

// Holds one item popup in filter mode and one in sort mode. Neither has entries until a test calls
// one of its Create...Text methods, which must happen before selecting or opening.
class SortFilter : public LoadedPanelFixture {
protected:
    // Runs until a button is pressed, and returns that button, or None if that doesn't happen within the given number
    // of frames.
    PushedButton Run(LegacyUISortFilterPopup& popup, int frames = 30) {
        for (int i = 0; i < frames; ++i) {
            driver->Frames(1);
            // The button is read between the frame and Update. Update still runs in the frame that
            // ends the loop, so the popup has handled the press before the caller goes on.
            const PushedButton pushed = popup.GetPushedButtonType();
            popup.Update();
            if (pushed != PushedButton::None)
                return pushed;
        }
        return PushedButton::None;
    }
    // A failed ASSERT leaves only this helper, not the calling test, so the test goes on without
    // the tap.
    void Tap(const Label& text) {
        const auto place = FindText(text);
        ASSERT_TRUE(place) << text.Describe();
        driver->Tap(*place);
    }
    // Keeps the order of GetFilterData, so comparing the result also checks the order in which the
    // popup lists its selection.
    static std::vector<std::int32_t> GetTypes(const LegacyUISortFilterPopup& popup) {
        std::vector<std::int32_t> types;
        for (const SortFilterTypeData& data : popup.GetFilterData())
            types.push_back(data.type);
        return types;
    }

    // Must stay above the two popups: members are initialised in the order of their declaration,
    // and both popups take this reference.
    const FieldMessageResource& message = *GlobalData::messageResource;
    LegacyUISortFilterItem filter{SortFilterTypeCategory::Filter, GetLayer(), message, main->GetUICreator()};
    LegacyUISortFilterItem sort{SortFilterTypeCategory::Sort, GetLayer(), message, main->GetUICreator()};
};

TEST_F(SortFilter, FilterAllowsSeveralEntries) {
    using Types = std::vector<std::int32_t>;
    filter.CreateHousingItemFilterText();
    filter.SetFilterData({{7, 0, ""}, {62, 1, ""}, {58, 9, ""}}); // entry 62 doesn't exist, and is left out
    // Index 1 is entry 58, because 62 was dropped. Its group is 1 although 9 was passed in, so the
    // popup uses the group of its own entry.
    EXPECT_EQ(filter.GetFilterData()[1].group, 1);
    filter.Open();
    EXPECT_EQ(Run(filter), PushedButton::None);
    Tap(FieldMsgNo::FIELD_MSG_RARE_RANK_NORMAL);
    Tap(FieldMsgNo::FIELD_MSG_RARE_RANK_RARE);
    driver->Frames(1);
    // Tapping toggles an entry: of the initial 7 and 58, 7 is switched off, and 6 is switched on.
    // As 6 comes after 58, the selection is listed in the order of choosing, not by number.
    EXPECT_EQ(GetTypes(filter), (Types{58, 6}));
    Tap(FieldMsgNo::FIELD_MSG_SORT_FILTER_SELECT_ALL);
    driver->Frames(1);
    EXPECT_EQ(GetTypes(filter), (Types{6, 7, 8, 9, 10, 58, 59}));
    Tap(FieldMsgNo::FIELD_MSG_SORT_FILTER_DESELECT_ALL);
    // Pressed and released by hand, so that the release is handled in the first frame of Run,
    // which then sees the button.
    const engine::Vector2 decide = FindText(CommonMsgNo::COMMON_MSG_ALERT_ENTER).value_or(engine::Vector2{});
    driver->Press(decide);
    driver->Frames(1);
    driver->Release(decide);
    EXPECT_EQ(Run(filter), PushedButton::Decision);
    EXPECT_TRUE(filter.GetFilterData().empty());
    // Brings back the selection given to SetFilterData, without entry 62. Pressing the decision
    // button with nothing selected has not replaced it.
    filter.RestoreSelectedIndex();
    EXPECT_EQ(GetTypes(filter), (Types{7, 58}));
    filter.Close();
    // Gives the popup frames to finish closing before it is expected to be inactive.
    Run(filter);
    EXPECT_FALSE(filter.IsActive());
}

TEST_F(SortFilter, SortAllowsOneEntry) {
    sort.CreateItemSortText();
    sort.SetSelectedIndexByTag(static_cast<std::int32_t>(ItemSortType::RareRankAsc));
    sort.Open();
    sort.SetInputControlTarget(true);
    Run(sort);
    // Holds the key for up to two frames and releases it. If no button was reported by then, two
    // more frames run to catch one that is reported on release; an earlier result is returned as
    // it is.
    const auto press = [&](KeyCode key) {
        driver->HoldKey(key);
        const PushedButton pushed = Run(sort, 2);
        driver->ReleaseKey(key);
        return pushed == PushedButton::None ? Run(sort, 2) : pushed;
    };
    EXPECT_EQ(press(KeyCode::DownArrow), PushedButton::None);
    EXPECT_EQ(press(KeyCode::RightArrow), PushedButton::None);
    // Return on an entry chooses it without reporting a button, so the popup stays open and the
    // test can go on moving.
    EXPECT_EQ(press(KeyCode::Return), PushedButton::None);
    EXPECT_EQ(sort.GetSelectedType(), static_cast<std::int32_t>(ItemSortType::RareRankAsc));
    EXPECT_EQ(press(KeyCode::UpArrow), PushedButton::None);
    EXPECT_EQ(press(KeyCode::Return), PushedButton::None);
    // The new choice has replaced RareRankAsc instead of being added to it.
    EXPECT_EQ(sort.GetSelectedType(), static_cast<std::int32_t>(ItemSortType::DefaultDesc));
    EXPECT_EQ(press(KeyCode::Escape), PushedButton::Close);
    // Drops the choice made with the keys and returns to the entry that was set before opening.
    sort.RestoreSelectedIndex();
    EXPECT_EQ(sort.GetSelectedType(), static_cast<std::int32_t>(ItemSortType::RareRankAsc));
    sort.DeselectAll();
    // With nothing selected, the popup still names a usable order, DefaultAsc.
    EXPECT_EQ(sort.GetSelectedType(), static_cast<std::int32_t>(ItemSortType::DefaultAsc));
}

// An item is kept if each group that occurs in the filter has a matching entry. For this item,
// {legend, fire, rare} passes because rare matches the rank and fire the element, while {legend,
// fire} fails on the rank. An empty filter hides nothing.
TEST(ItemFilter, ItemMustMatchEachGroup) {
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

// Builds a filter entry from an enumerator of any of the filter types. The group defaults to 0, so
// calls without a group make alternatives of each other.
SortFilterTypeData Choose(auto type, std::int32_t group = 0) { return {static_cast<std::int32_t>(type), group, ""}; }

TEST(SkillFilter, FiltersByKindAndJob) {
    using Filter = HaveSkillFilterType;
    // The skill's job is passed as the number 20, and this record links it to family 3. Without
    // the record, the job entries would have nothing to compare the job with.
    MasterJobFamilyRelationData families;
    families.records.emplace_back().id = 3; // the job family of warriors
    families.records.back().jobId = 20;
    SkillData skill;
    skill.elementalType = ElementalType::Ether;
    skill.showSkillCategory = ShowSkillCategory::Heal;
    skill.selectType = SelectType::FriendMy;
    // The skill has rank 2, so JobWarrior with Rank2 passes, while JobWarrior with Rank1 fails
    // although the job still matches. Ether counts as NoneElemental here, and Heal passes the Buff
    // entry.
    const std::pair<std::vector<SortFilterTypeData>, bool> cases[] = {
        {{Choose(Filter::NoneElemental, 4)}, false},
        {{Choose(Filter::FireElemental, 4)}, true},
        {{Choose(Filter::Buff, 5), Choose(Filter::TargetSingle, 3)}, false},
        {{Choose(Filter::Debuff, 5)}, true},
        {{Choose(Filter::JobWarrior, 2), Choose(Filter::Rank2, 1)}, false},
        {{Choose(Filter::JobMagicFencer, 2)}, true},
        {{Choose(Filter::JobWarrior, 2), Choose(Filter::Rank1, 1)}, true},
        {{Choose(Filter::Usable, 0)}, true},
    };
    // The failure message reads filter[0], so a case added here needs at least one entry.
    for (const auto& [filter, isSkipped] : cases)
        EXPECT_EQ(LegacyUISortFilterSkill::IsSkipSkillFilter(skill, 20, 2, false, families, filter), isSkipped)
            << filter[0].type;
}

TEST(CoreFilter, FiltersByColourAndEffect) {
    using Filter = EquipSlotCoreFilterType;
    EquipCoreData core;
    core.coreType = EquipCoreType::Blue;
    std::vector<AbilityEffectData> effects(1);
    effects[0].targetParam = AbilityEffectParameter::FireAttack;
    // Captures the effects by reference, so clearing them further down changes what the later call
    // sees.
    const auto isSkipped = [&](std::vector<SortFilterTypeData> filter) {
        return LegacyUISortFilterEquipSlotCore::IsSkipFilter(core, effects, filter);
    };
    // Red and Blue share group 0, so the blue core needs just one of them, while FireAttack in
    // group 1 must match as well.
    EXPECT_FALSE(isSkipped({Choose(Filter::Red), Choose(Filter::Blue), Choose(Filter::FireAttack, 1)}));
    EXPECT_TRUE(isSkipped({Choose(Filter::Blue), Choose(Filter::WaterAttack, 1)}));
    EXPECT_TRUE(isSkipped({Choose(Filter::Red)}));
    effects.clear();
    EXPECT_TRUE(isSkipped({Choose(Filter::FireAttack, 1)}));
}

// Refused has no entry of its own among the three. It is shown when all three are selected, and
// hidden as soon as Follow is missing.
TEST(FriendFilter, ShowsAllWhenEveryEntryIsSelected) {
    using Filter = CommunityFriendFilterType;
    const std::vector<SortFilterTypeData> all{Choose(Filter::Friend), Choose(Filter::Follow), Choose(Filter::Follower)},
        some{all[0], all[2]};
    EXPECT_FALSE(LegacyUISortFilterCommunityFriend::IsSkipFilter(FriendState::Refused, all));
    EXPECT_TRUE(LegacyUISortFilterCommunityFriend::IsSkipFilter(FriendState::Refused, some));
    EXPECT_TRUE(LegacyUISortFilterCommunityFriend::IsSkipFilter(FriendState::Follow, some));
    EXPECT_FALSE(LegacyUISortFilterCommunityFriend::IsSkipFilter(FriendState::Follower, some));
}

TEST_F(SortFilter, FriendListCanSortAndFilter) {
    LegacyUISortFilterCommunityFriend friends(GetLayer(), message, main->GetUICreator(), *GlobalData::gameConfigData);
    friends.OpenFilterMode({Choose(CommunityFriendFilterType::Follow)});
    EXPECT_EQ(friends.GetDataCount(), 5);
    EXPECT_EQ(GetTypes(friends), (std::vector<std::int32_t>{1}));
    // The same popup changes from filter to sort mode without being closed in between. Its 5
    // entries give way to 4, and the selected type is now that of the sort order instead of the
    // filter's 1.
    friends.OpenSortMode(CommunityFirendSortFilterType::LastMsgDateDesc);
    EXPECT_EQ(friends.GetDataCount(), 4);
    EXPECT_EQ(friends.GetSelectedType(), 2);
}

} // namespace
} // namespace game
