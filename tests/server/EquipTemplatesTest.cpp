#include "core/const/EquipmentTypes.h"
#include "engine/app/Paths.h"
#include "net/GameServerFixture.h"
#include "net/message/StatusMessages.h"
#include "net/message/item/EquipTemplateMessages.h"
#include "server/game/Characters.h"
#include "world/tables/Ids.h"

namespace game {
namespace {

// Uses the sample world. The player and the partner share their saved sets, but not their learned skills.
TEST(SavedSets, EquipOnlyLearnedSkills) {
    const TempFolder folder;
    server::GameServerOptions options;
    options.assets = engine::Paths::GetData() + "/../world/assets";
    RunningServer server(folder, options);
    FieldPlayer mira(server, "mira");
    const auto enter = [&] {
        mira.requests.SendEnterField(0);
        return mira.Receive<StatusEvent>().at(0).playerStatuses;
    };
    const auto comeBack = [&] {
        mira.client.Destroy();
        mira.LogIn({server.GetHost()});
    };
    const auto apply = [&](EquipTemplateSaveSource wearer) {
        mira.requests.SendApplyEquipTemplate(0, wearer, EquipTemplateType::MainSub, 0);
        const EquipTemplateEvent answer = mira.Receive<EquipTemplateEvent>().back();
        EXPECT_EQ(answer.Result, EquipTemplateResult::Success);
        return answer.Template->SkillDeck;
    };
    {
        const std::int32_t id = enter().at(0).characterId;
        server::Store store(folder / "characters.db");
        PlayerStatusPacket status = store.Get(server::statusShelf, id, id);
        status.haveSkills.emplace_back().skillId = world::Ember;
        status.skillDecks[0].skillIds[0] = world::Ember;
        store.Put(server::statusShelf, id, id, status);
    }
    comeBack();
    const std::vector<PlayerStatusPacket> before = enter();
    const std::vector<std::int32_t>&own = before.at(0).skillDecks.at(0).skillIds,
          &partners = before.at(1).skillDecks.at(0).skillIds;
    mira.requests.SendSaveEquipTemplate(0, "sword", EquipTemplateSaveSource::Player, EquipTemplateType::MainSub);
    EXPECT_FALSE(apply(EquipTemplateSaveSource::Partner)); // the partner hasn't learned these skills
    EXPECT_EQ(apply(EquipTemplateSaveSource::Player), own);

    comeBack();
    EXPECT_EQ(enter().at(1).skillDecks.at(0).skillIds, partners);

    // A new job has its own skills.
    {
        const std::int32_t id = before.at(0).characterId;
        server::Store store(folder / "characters.db");
        PlayerStatusPacket status = store.Get(server::statusShelf, id, id);
        status.jobHistory.emplace_back().JobId = world::Archer;
        status.jobHistory.back().JobLv = 1;
        store.Put(server::statusShelf, id, id, status);
    }
    mira.requests.SendApplyEquipTemplate(0, EquipTemplateSaveSource::Player, EquipTemplateType::MainSub, world::Archer);
    EXPECT_FALSE(mira.Receive<LevelUpEvent>().at(0).learnSkillIds.empty());
}

} // namespace
} // namespace game
