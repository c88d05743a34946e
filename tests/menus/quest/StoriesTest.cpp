#include "battle/BattleMain.h"
#include "data/master/MasterDatas.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/player/quest/QuestManager.h"
#include "field/MapManager.h"
#include "menus/PlayedMenu.h"
#include "world/tables/Ids.h"

#include <algorithm>
#include <initializer_list>
#include <vector>

namespace game {
namespace {

class StoriesTest : public PlayedMenu {
protected:
    using Texts = std::initializer_list<std::string_view>;

    FieldContext& GetContext() const { return main->field->fieldContext; }
    void GoTo(std::int32_t mapId) {
        main->field->MapChangeForEvent(mapId, {0, 0.02f, 12}, 0);
        Wait([&] { return GetContext().mapManager->mapId == mapId && IsWalking(); });
        Pass();
    }
    // Reads all that is said, with these answers, and takes what is given, until the player walks again.
    void TalkTo(std::int32_t actorId, Texts answers = {}) {
        const auto actor = GetListener(actorId);
        if (!main->field->questManager->CallTalkEvent(actorId))
            main->field->TransitionActorMode(actor);
        std::vector<std::string_view> texts(answers);
        texts.insert(texts.end(), {"OK", "決定"});
        for (int quiet = 0, i = 0; quiet < 8; ++i) {
            ASSERT_LT(i, 1000) << actorId;
            SkipCutscene();
            const auto text = std::ranges::find_if(texts, [this](std::string_view each) { return IsShown(each); });
            if (text != texts.end())
                driver->Tap(*driver->FindText(*text));
            Pass(10);
            quiet = text == texts.end() && IsWalking() && !main->field->IsScriptRun() ? quiet + 1 : 0;
        }
    }
    void Win(std::vector<std::int32_t> enemyIds) const { // a battle against them
        main->field->sceneList.battle->GetResult().enemyIds = std::move(enemyIds);
        main->field->questManager->CallBattleAfterResultRequest(0, static_cast<std::int32_t>(BattleResultType::Win));
    }
    void GiveItem(std::int32_t itemId, std::int32_t count) {
        ChangeRecord(server::bagShelf, itemId, [&](ItemDataPacketParameter& item) {
            item.itemUniqueId = itemId;
            item.itemId = itemId;
            item.itemStack = count;
        });
    }
    void ExpectComplete(std::initializer_list<std::int32_t> questIds) const {
        for (const std::int32_t id : questIds)
            EXPECT_TRUE(GetContext().saveData->IsQuestComplete(
                GetContext().masterDatas->masterQuestData->GetById(id)->clearBitNum))
                << id;
    }
};

TEST_F(StoriesTest, AreOfferedAndEnd) {
    using namespace world;
    Walk();
    GiveItem(DandelionFluff, 4);
    GiveItem(EtherShard, 2);
    ComeBack();
    TalkTo(Orla, {"まかせて！"});
    TalkTo(Mina, {"何か手伝う？", "届けるよ"});
    TalkTo(Lise, {"何か手伝う？", "集めてくる"});
    TalkTo(Lise);
    TalkTo(Wren, {"何か手伝う？", "届けるよ"});
    TalkTo(Hazel);
    TalkTo(Wren, {"何か手伝う？", "届けるよ"}); // there is one a day
    EXPECT_FALSE(GetContext().saveData->IsQuestOffer(MorningPost));
    TalkTo(Well);

    GoTo(Meadow);
    TalkTo(Moonbell); // for Orla
    TalkTo(Moonbell); // and for Nils
    TalkTo(Aldo);     // has his breakfast
    TalkTo(Aldo, {"けいこをつけて", "見張りの心得", "やってみる"});
    for (int i = 0; i < 3; ++i)
        Win({Puffling});
    TalkTo(Aldo);

    GoTo(Village);
    TalkTo(Orla);
    TalkTo(Mina);
    TalkTo(Nils);
    ExpectComplete({LampOnThePier, WarmBread, DandelionCoat, MorningPost, GuardsRule, SongOfTheYear + 1});
    GoTo(Village); // where Tobin has come home
    TalkTo(Finn, {"まかせて、船長！"});
    TalkTo(Lise);
    TalkTo(Finn);
    TalkTo(Tobin, {"行ってくる！"});

    GoTo(Forest);
    Win({Capnap, Puffling, Capnap});
    Win({Capnap});
    TalkTo(BellStone);
    GoTo(Village);
    TalkTo(Tobin);
    TalkTo(Orla, {"たどってみる"});
    GoTo(Cave);
    TalkTo(Crystal);
    GoTo(Village);
    TalkTo(Orla);
    ExpectComplete({FlagForFinn, BellInTheWood, SongOfTheCrystals});
}

} // namespace
} // namespace game
