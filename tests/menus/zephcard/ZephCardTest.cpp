/*
 * Checks the rules for comparing and changing card values on plain data, then shows five real
 * cards on a canvas to test loading, hiding, graying out and changed values. The shared resources
 * must be loaded and their material created before the first card is added. After that, Load
 * updates the cards until none is loading, which is needed again whenever a card gets new data. At
 * the end the cards are destroyed before the resources they were made with.
 */
#include "data/master/MasterDatas.h"
#include "data/rules/card/ZephCardBattleUtility.h"
#include "engine/canvas/RectTransform.h"
#include "field/FieldContext.h"
#include "menus/MenuFixture.h"
#include "menus/zephcard/LegacyUIZephCard.h"
#include "menus/zephcard/ZephCardResources.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIResourceManager.h"

#include <list>

namespace game {
namespace {

using enum ZephCardElementalType;
using Utility = ZephCardBattleUtility;

ZephCardBattleActionEffectParameter MakeEffect(ZephCardElementalType element, std::uint8_t value) {
    ZephCardBattleActionEffectParameter effect;
    effect.elementalType = element;
    effect.value = value;
    return effect;
}

TEST(ZephCardBattleUtilityTest, ComparesAndChangesCards) {
    ZephCardStatusData left, right;
    // Left is ahead in fire (5 to 4) and wind (2 to 1), level in water (3 to 3) and behind in
    // earth (7 to 8), so one pair covers victory, draw and defeat.
    left.fire = 5, left.water = 3, left.earth = 7, left.wind = 2;
    right.fire = 4, right.water = 3, right.earth = 8, right.wind = 1;
    EXPECT_EQ(Utility::GetBattleResultAlreadyAppliedElementalType(left, right), Utility::BattleResult::Win);
    EXPECT_EQ(Utility::GetBattleResultAlreadyAppliedElementalType(right, left), Utility::BattleResult::Lose);
    EXPECT_EQ(Utility::GetIsWaterResultAlreadyAppliedElementalType(left, right), Utility::BattleResult::Draw);
    EXPECT_EQ(Utility::GetIsEarthResultAlreadyAppliedElementalType(left, right), Utility::BattleResult::Lose);
    // An effect replaces the value instead of adding to it: earth goes from 7 to 12, not to 19.
    Utility::ApplyStatus(left, MakeEffect(Earth, 12));
    Utility::ApplyStatus(left, MakeEffect(All, 1)); // effects on all elements don't change the values
    EXPECT_EQ(left.earth, 12);
    EXPECT_EQ(left.fire, 5);
    // None has no opposite and must come back unchanged.
    EXPECT_EQ(Utility::GetReverseBattleColor(ZephCardBattleColor::None), ZephCardBattleColor::None);
    EXPECT_EQ(Utility::GetReverseBattleColor(ZephCardBattleColor::Red), ZephCardBattleColor::Blue);
}

class ZephCardTest : public MenuFixture {
protected:
    ZephCardTest() : MenuFixture("cards") {}

    LegacyUIZephCard& Add(std::int32_t id, float x) {
        const FieldContext& context = main->field->fieldContext;
        LegacyUIZephCard& card =
            cards.emplace_back(ZephCardStatusData(*context.masterDatas->masterZephCardData->GetById(id)),
                               UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU).getTransform(),
                               *context.uiCreator, pictures, common);
        card.GetTransform().SetAnchoredPosition({x, 0});
        return card;
    }
    // No menu owns these cards, so they are updated here while waiting.
    void Load() {
        Wait([&] {
            for (LegacyUIZephCard& card : cards)
                card.Update();
            return std::ranges::none_of(cards, [](const LegacyUIZephCard& card) { return card.GetIsLoading(); });
        });
    }

    ZephCardCommonUIResourceCache common;
    UIResourceManager pictures{25};
    // A list keeps the references returned by Add valid while more cards are added, which a vector
    // wouldn't. It is declared after the two caches, so the cards are also destructed before them.
    std::list<LegacyUIZephCard> cards;
};

TEST_F(ZephCardTest, ShowsBothSidesAndAllValues) {
    Walk();
    common.Load();
    Wait([&] { return common.IsLoadEnd(); });
    common.CreateAlphaSplitMaterial(*main->field->fieldContext.uiCreator);
    // The cards stand 176 apart, from -440 to 264, so that all five fit side by side in one
    // picture.
    LegacyUIZephCard& simple = Add(36, -440);
    simple.SetShowMode(LegacyUIZephCard::ShowMode::Simple);
    LegacyUIZephCard& hidden = Add(41, -264);
    hidden.SetShowMode(LegacyUIZephCard::ShowMode::Detail);
    hidden.SetHide(true); // hidden before the card is loaded
    LegacyUIZephCard& changed = Add(58, -88);
    LegacyUIZephCard& weak = Add(21, 88);
    LegacyUIZephCard& gray = Add(44, 264);
    for (LegacyUIZephCard* const card : {&changed, &weak, &gray})
        card->SetShowMode(LegacyUIZephCard::ShowMode::Detail);
    gray.SetGrayOut(true);
    // A card stays invisible until its pictures are loaded, so no half-finished card appears.
    EXPECT_FALSE(changed.GetTransform().GetObject().IsActiveSelf());
    Load();
    EXPECT_TRUE(changed.GetTransform().GetObject().IsActiveSelf());

    const ZephCardBattleActionEffectParameter effects[] = {MakeEffect(Wind, 15), MakeEffect(Fire, 9)};
    changed.ApplyStatus(effects);
    EXPECT_EQ(changed.GetStatus().wind, 15);
    weak.ApplyOpponentCardElementalType(Earth); // earth has no advantage over fire
    EXPECT_EQ(weak.GetStatus().fire, 13);
    // Water does have the advantage: the fire value now reads 7 instead of 13.
    weak.ApplyOpponentCardElementalType(Water);
    EXPECT_EQ(weak.GetStatus().fire, 7);
    Picture("sides");

    hidden.SetHide(false);
    simple.SetNewCardData(ZephCardStatusData(*main->field->fieldContext.masterDatas->masterZephCardData->GetById(3)));
    // New data starts the loading again at once, so the card needs another Load before the
    // picture.
    EXPECT_TRUE(simple.GetIsLoading());
    Load();
    Picture("turned");
    for (LegacyUIZephCard& card : cards)
        card.Destroy();
    common.Destroy();
    pictures.deleteAll();
}

} // namespace
} // namespace game
