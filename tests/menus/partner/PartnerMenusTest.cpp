#include "core/const/ConfigTypes.h"
#include "data/master/quest/MasterMissionAchievementData.h"
#include "data/player/status/PartnerBuildData.h"
#include "menus/MenuFixture.h"
#include "menus/partner/PartnerBuildUpMenuMain.h"
#include "menus/partner/PartnerPresentMenuMain.h"
#include "net/NetworkCommandBuffer.h"
#include "world/tables/Ids.h"

namespace game {
namespace {

class PartnerMenus : public MenuFixture {
protected:
    PartnerMenus() : MenuFixture("partner") {}

    void OpenMenu(std::string_view button, std::string_view title) {
        if (!IsShown(button)) // the side menu may still be open
            TapAt(44, 410);
        Pass();
        TapText(button);
        WaitFor([&] { return IsShown(title); });
        Pass();
    }
    void TapRow(std::string_view name) { MenuFixture::TapRow(name, 600); }
    std::int32_t GetFavorability() const { return main->field->fieldContext.saveData->GetPartner().favorability; }
    const PartnerBuildData& GetBuild() const { return main->field->fieldContext.userData->partnerBuildData; }
    std::int32_t GetLife() const { return GetPartner().parameter.equipParam.maxHitPoint; }
};

TEST_F(PartnerMenus, GivePresentsThatAreRemembered) {
    Walk();
    OpenMenu("プレゼント", "何を贈る？");
    Picture("presents");
    TapRow("おし花のしおり");
    Picture("number");
    Tap("決定");
    EXPECT_TRUE(IsShown("×3 → 2"));
    TapRow("おし花のしおり"); // deselects the item
    EXPECT_TRUE(IsShown("×3"));
    TapRow("おし花のしおり");
    Tap("決定");
    Tap("贈る");
    EXPECT_TRUE(IsShown("包みますか？"));
    Picture("wrapping");
    Tap("はい");
    TapRow("しましまの包み紙");
    Picture("papers");
    Tap("贈る");
    Tap("はい");
    Picture("trade");
    Tap("決定");
    Wait([&] { return IsWalking(); });
    Pass(30);
    Picture("thanks");
    EXPECT_EQ(Count(world::PressedFlower), 2);
    EXPECT_EQ(Count(world::StripedPaper), 0);
    EXPECT_EQ(GetFavorability(), 35);

    // If an item is removed before the server receives the request to give it, the partner doesn't get it.
    OpenMenu("プレゼント", "何を贈る？");
    TapRow("おし花のしおり");
    Tap("決定");
    Tap("贈る");
    Tap("はい");
    ChangeRecord(server::bagShelf, Find(world::PressedFlower)->uniqueId,
                 [](ItemDataPacketParameter& flower) { flower.Locked = true; });
    Tap("決定");
    WaitFor([&] { return IsShown("渡せませんでした。まだ手もとにあるか、見てみてください。"); });
    Picture("refused");
    Tap("OK");
    EXPECT_TRUE(IsShown("何を贈る？"));
    ComeBack();
    EXPECT_EQ(Count(world::PressedFlower), 2);
    EXPECT_EQ(GetFavorability(), 35);
}

TEST_F(PartnerMenus, MakeThePartnerStronger) {
    Walk();
    const std::int32_t life = GetLife();
    OpenMenu("相棒の育成", "強化に使うもの");
    Picture("buildup");
    const SaveData& progress = *main->field->fieldContext.saveData;
    main->field->CountProgress(MissionAchievementMissionCategory::Chat, 1);
    EXPECT_TRUE(progress.HasFlagChanged());
    WaitFor([&] { return !progress.HasFlagChanged(); }); // the flags are sent while the menu is open
    TapRow("朝のおかゆ");
    Picture("buildup_number");
    Tap("決定");
    Tap("決定");
    WaitFor([&] { return Count(world::MorningPorridge) == 4; });
    Pass(10);
    Picture("built_up");
    EXPECT_EQ(GetLife(), life + 15);
    EXPECT_TRUE(IsShown("強化 1/20（下の10ごとに、+1）"));

    Tap("限界\n突破");
    Picture("limit");
    Tap("突破する");
    Tap("決定");
    WaitFor([&] { return Count(world::MatchingBracelet) == 0; });
    EXPECT_EQ(GetBuild().buildLimit, 30);
    EXPECT_TRUE(IsShown("足りない"));
    Picture("limit_broken");
    Tap("戻る");
    Wait([&] { return IsWalking(); });
    ComeBack();
    EXPECT_EQ(GetLife(), life + 15);
    EXPECT_EQ(GetBuild().buildLimit, 30);

    OpenMenu("相棒の育成", "強化に使うもの");
    Tap("リセット");
    Picture("reset");
    Tap("はい");
    Tap("いいえ");
    EXPECT_EQ(GetBuild().buildValue, 1);
    Tap("リセット");
    Tap("はい");
    Tap("はい");
    WaitFor([&] { return IsShown("強化を取り消しました。"); });
    Tap("OK");
    EXPECT_EQ(GetLife(), life);
    EXPECT_EQ(GetBuild().buildLimit, 30); // the limit is unchanged
}

// The client always starts this menu in touch mode, so only tests operate it with a keyboard.
TEST_F(PartnerMenus, AreWorkedWithAKeyboard) {
    Walk();
    KeyedMenu<PartnerBuildUpMenuMain> build(main->field->sceneList.partnerBuildupMenu, *this);
    build->Start(main->field->fieldContext, InputControlType::Keyboard);
    build.Update(90);
    build.Press(engine::KeyCode::Return);
    EXPECT_TRUE(IsShown("強化に使うもの"));
    build.Press(engine::KeyCode::Return);
    EXPECT_TRUE(IsShown("いくつ使う？"));
    build.Press(engine::KeyCode::Escape);
    build.Press(engine::KeyCode::Escape); // returns to the previous page
    build.Press(engine::KeyCode::Escape);
    build.Update(60);
    EXPECT_TRUE(build->IsFinished());

    KeyedMenu<PartnerPresentMenuMain> present(main->field->sceneList.partnerPresentMenu, *this);
    present->Start(main->field->fieldContext, InputControlType::Keyboard);
    present.Update(90);
    present.Press(engine::KeyCode::X);
    EXPECT_TRUE(IsShown("並べ替え"));
    present.Press(engine::KeyCode::Escape);
    present.Press(engine::KeyCode::Escape);
    present.Update(60);
    EXPECT_TRUE(present->IsFinished());
}

} // namespace
} // namespace game
