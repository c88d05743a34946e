/*
 * Tests saved equipment sets in two ways. The first test runs a whole server with a client and
 * edits the character database directly, to see which skills a set brings to the player, the
 * partner and a new job. The others call the server through the service fixture, where Want sends
 * one operation and returns its answers, and check the order of the list and items that both
 * characters claim.
 */
#include "core/const/EquipmentTypes.h"
#include "engine/app/Paths.h"
#include "net/GameServerFixture.h"
#include "net/message/StatusMessages.h"
#include "net/message/item/EquipTemplateMessages.h"
#include "server/ServiceFixture.h"
#include "server/game/Characters.h"
#include "world/tables/Ids.h"

#include <algorithm>

namespace game {
namespace {

// Uses the sample world. The player and the partner share their saved sets, but not their learned skills.
TEST(SavedSets, EquipOnlyLearnedSkills) {
    const TempFolder folder;
    server::GameServerOptions options;
    options.assets = engine::Paths::GetData() + "/../world/assets";
    RunningServer server(folder, options);
    FieldPlayer mira(server, "mira");
    // Returns the statuses of the player, at index 0, and of the partner, at index 1.
    const auto enter = [&] {
        mira.requests.SendEnterField(0);
        return mira.Receive<StatusEvent>().at(0).playerStatuses;
    };
    // A new login makes the server send the characters' statuses again, including what was written
    // to the database in the meantime.
    const auto comeBack = [&] {
        mira.client.Destroy();
        mira.LogIn({server.GetHost()});
    };
    // Returns the skills that came with the set. It is empty if the set was applied without them,
    // which still counts as success.
    const auto apply = [&](EquipTemplateSaveSource wearer) {
        mira.requests.SendApplyEquipTemplate(0, wearer, EquipTemplateType::MainSub, 0);
        const EquipTemplateEvent answer = mira.Receive<EquipTemplateEvent>().back();
        EXPECT_EQ(answer.Result, EquipTemplateResult::Success);
        return answer.Template->SkillDeck;
    };
    {
        const std::int32_t id = enter().at(0).characterId;
        // The store is opened in a block of its own, so that it is closed again before the player
        // comes back. Her id is both the owner and the key of her status.
        server::Store store(folder / "characters.db");
        PlayerStatusPacket status = store.Get(server::statusShelf, id, id);
        // The skill has to be both learned and in the deck, as a set brings only learned skills.
        status.haveSkills.emplace_back().skillId = world::Ember;
        status.skillDecks[0].skillIds[0] = world::Ember;
        store.Put(server::statusShelf, id, id, status);
    }
    comeBack();
    const std::vector<PlayerStatusPacket> before = enter();
    // Both refer to the statuses received before any set was applied, so they stay as the expected
    // values.
    const std::vector<std::int32_t>&own = before.at(0).skillDecks.at(0).skillIds,
          &partners = before.at(1).skillDecks.at(0).skillIds;
    mira.requests.SendSaveEquipTemplate(0, "sword", EquipTemplateSaveSource::Player, EquipTemplateType::MainSub);
    EXPECT_FALSE(apply(EquipTemplateSaveSource::Partner)); // the partner hasn't learned these skills
    EXPECT_EQ(apply(EquipTemplateSaveSource::Player), own);

    comeBack();
    // The set without skills must have left the partner's own deck as it was.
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
    // Naming a job applies the set and changes the job as well. The skills that come with the new
    // job are reported in a separate event.
    mira.requests.SendApplyEquipTemplate(0, EquipTemplateSaveSource::Player, EquipTemplateType::MainSub, world::Archer);
    EXPECT_FALSE(mira.Receive<LevelUpEvent>().at(0).learnSkillIds.empty());
}

class SavedSetRules : public ServiceFixture {
protected:
    using Code = EquipTemplateOperationCode;

    std::vector<EquipTemplateEvent> Want(server::Player& player, Code operation, std::size_t position = 0,
                                         std::size_t newPosition = 0, const std::string& name = "") {
        EquipTemplateReq request;
        request.Operation = operation;
        request.TemplatePosition = static_cast<std::uint8_t>(position);
        request.TemplateNewPosition = static_cast<std::uint8_t>(newPosition);
        request.TemplateName = name;
        // The type has to be present. Without an argument it is zero, so all sets of these tests
        // are in the same list.
        request.TemplateType.emplace();
        // Drops older answers, so that the result holds only those to this request.
        Receive<EquipTemplateEvent>(player);
        Ask(player, request);
        return Receive<EquipTemplateEvent>(player);
    }
    std::vector<std::string> List(server::Player& player) { // from all pages
        std::vector<std::string> names;
        for (const EquipTemplateEvent& page : Want(player, Code::GetTemplateSummaryList))
            names.insert(names.end(), page.Summaries.begin(), page.Summaries.end());
        return names;
    }
};

TEST_F(SavedSetRules, SetsKeepTheirOrder) {
    server::Player& mira = LogIn("mira");
    const std::size_t places = Want(mira, Code::GetTemplateSummaryList).at(0).TemplateCpacity;
    std::vector<std::string> names;
    // Goes one step past the capacity: the set at position "places" has to be refused.
    for (std::size_t i = 0; i <= places; ++i) {
        const std::string name = std::to_string(i);
        const bool isSaved = Want(mira, Code::SaveTemplate, i, 0, name).at(0).Result == EquipTemplateResult::Success;
        EXPECT_EQ(isSaved, i < places) << i;
        if (isSaved)
            names.push_back(name);
    }
    // The steps below move the first three names. A fourth shows that the rest stays in place.
    ASSERT_GE(names.size(), 4u);
    EXPECT_EQ(List(mira), names);
    // Moves a set and shifts those between: 0, 1, 2, 3 becomes 1, 2, 0, 3.
    Want(mira, Code::UpdatePosition, 0, 2);
    std::rotate(names.begin(), names.begin() + 1, names.begin() + 3);
    EXPECT_EQ(List(mira), names);
    // Removes the 2 and closes the gap, which leaves 1, 0, 3. The rename below then changes the 0.
    Want(mira, Code::DeleteTemplate, 1);
    names.erase(names.begin() + 1);
    EXPECT_EQ(List(mira), names);
    Want(mira, Code::UpdateName, 1, 0, "new");
    names[1] = "new";
    LogOut(mira);
    EXPECT_EQ(List(LogIn("mira")), names);
}

TEST_F(SavedSetRules, BothCharactersCannotWearTheSameItem) {
    constexpr std::size_t slot = static_cast<std::size_t>(EquipsIndex::Top);
    server::Player& mira = LogIn("mira");
    const std::int64_t coat = Give(mira, 1), charm = Give(mira, 2);
    const auto wear = [&](std::int32_t character, std::int64_t body, const std::vector<std::int64_t>& others) {
        ChangeStatus(mira, character, [&](PlayerStatusPacket& status) {
            status.equipItemUniqueIds[slot] = body;
            status.subEquipItemUniqueIds = others;
        });
    };
    wear(mira.id, coat, {charm});
    Want(mira, Code::SaveTemplate, 0, 0, "coat");
    // First the partner wears the coat, so the set brings only the charm. Then the coat is free
    // and comes back, which shows that the set had kept it.
    for (const bool isTaken : {true, false}) {
        wear(mira.id, 0, {});
        wear(mira.GetPartnerId(), isTaken ? coat : 0, {});
        Want(mira, Code::ApplyTemplate);
        const PlayerStatusPacket status = mira.Get(server::statusShelf, mira.id);
        EXPECT_EQ(status.equipItemUniqueIds[slot], isTaken ? 0 : coat);
        EXPECT_EQ(status.subEquipItemUniqueIds, std::vector{charm});
    }
}

} // namespace
} // namespace game
