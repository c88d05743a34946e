/*
 * Loses a hard battle again and again, and checks what the game offers for a revival each time.
 * The server's records are changed while the player is away, and ComeBack follows before the
 * fight, so that the game starts it with these amounts. Bells are offered first, then gems, and
 * then nothing.
 */
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "field/MapManager.h"
#include "menus/MenuFixture.h"
#include "world/tables/Ids.h"

#include <algorithm>
#include <string>

namespace game {
namespace {

class RevivalOffers : public MenuFixture {
protected:
    RevivalOffers() : MenuFixture("revival") {}

    void Fight() { // a battle that is too hard
        main->field->MapChangeForEvent(world::Cave, {-12, 0.1f, 8}, 0);
        Wait([&] { return main->field->fieldContext.mapManager->mapId == world::Cave && IsWalking(); });
        // The leader is put onto the first enemy at each poll, because one attempt may come too
        // early or the enemy may have moved.
        Wait([&] {
            const auto& characters = main->field->fieldContext.characterManager->characters;
            const auto enemy = std::ranges::find_if(characters, [](const auto& each) { return each->IsEnemy(); });
            if (enemy != characters.end() && IsWalking())
                main->field->leaderCharacter->SetPosition((*enemy)->centerPostion);
            return main->field->GetState() == FieldState::Battle;
        });
        Pass(120);
        TapAt(640, 200);
    }
    std::int32_t GetGems() const { return GetInventory().gem.money; }
};

// The player has two bells, and gems for another two revivals.
TEST_F(RevivalOffers, BellsComeBeforeGems) {
    Walk();
    GiveItem(4711, world::RevivalBell, 1); // besides the first one, which each player has
    ChangeRecord(server::walletShelf, 0, [](TradePacketParameter& wallet) { wallet.gem = 12; });
    const std::int32_t playerId = main->field->fieldContext.saveData->GetPlayer().id;
    ChangeRecord(server::statusShelf, playerId, [](PlayerStatusPacket& status) {
        status.jobLevel = 11; // up to level 10, revivals are free
    });
    ComeBack();
    Fight();
    // Looks for the part after the line break on its own. An offer without a break is looked for
    // whole, as npos + 1 is 0.
    const auto accept = [&](const std::string& offer) {
        Await(offer);
        EXPECT_TRUE(IsShown(offer.substr(offer.find('\n') + 1))); // the number that is left
        Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
        Wait([&] { return !IsShown(offer); });
    };
    for (const std::int32_t bells : {2, 1}) {
        accept(GetText(FieldMsgNo::FIELD_MSG_BATTLE_ALERT_ITEM_REVIVE_CONTENT, bells, GetText(world::RevivalBell)));
        Wait([&] { return Count(world::RevivalBell) == bells - 1; });
        EXPECT_EQ(GetGems(), 12);
    }
    // Each revival costs 5 gems: 12 becomes 7, then 2, which is too little for a third.
    for (const std::int32_t gems : {12, 7}) {
        accept(GetText(FieldMsgNo::FIELD_MSG_BATTLE_ALERT_GEM_REVIVE_CONTENT, gems, 5));
        Wait([&] { return GetGems() == gems - 5; });
    }
    Await(FieldMsgNo::FIELD_MSG_BATTLE_YOU_CANT_REVIVE_HERE);
    Picture("none");
}

} // namespace
} // namespace game
