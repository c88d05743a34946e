// Guilds: how they grow, where they look for members, and who keeps their book.

#include "data/master/guild/MasterBondLevelupData.h"
#include "data/master/social/MasterNoticeBoardData.h"
#include "world/tables/People.h"
#include "world/tables/Script.h"

namespace world {
namespace {

using namespace game;
using Execute = ScriptEventExecuteType;

void AddGrowth(Tables& tables) {
    for (std::int32_t level = 1; const std::int32_t gold : {300, 700, 1200, 2000, 3500, 6000})
        Add(*tables.masterBondLevelupData, level++, {.needZell = gold});
}

// The host of the west hall. He writes down every guild, in a hand so large that the book is nearly full.
void AddBram(Tables& tables) {
    AddResident(tables, Bram,
                {.position = {-5.9f, 0.02f, -17},
                 .rotation = 50,
                 .look = {.gender = GenderType::Male,
                          .hair = 6,
                          .top = 4,
                          .bottom = 2,
                          .age = 40,
                          .weight = 45,
                          .height = 30,
                          .hairColor = 0x9A5A34,
                          .cloth = 0x7A3E4E,
                          .sash = 0xE0C07A,
                          .bottomCloth = 0x4A3E46},
                 .work = "read"});
    Script script(tables, ScriptOf::Actor, Bram, Text("ブラム", "Bram"));
    script.On(ScriptEventTiming::ActorActivate)
        .Ask(Text("ようこそ！ ギルドの帳面は、わしが番をしとる。",
                  "Welcome to the west hall! I keep the guilds' book."),
             {Text("ギルドをつくる・育てる", "Found a guild, or help it"),
              Text("入れるギルドをさがす", "Find a guild for me"), Text("ギルドって？", "What is a guild?"),
              Text("またね", "Goodbye")})
        .If(IsAnswer(1))
        .Do(Execute::Bond)
        .End()
        .If(IsAnswer(2))
        .Do(Execute::BondAutoRecruitment)
        .End()
        .If(IsAnswer(3))
        .Tell(Text("ひとりでは食べきれないパイを、分けあう仲間さ。\nさがすなら、広場の掲示板も見てごらん。",
                   "People to share a pie with that is too big for one.\nHave a look at the notice board, too."));
}

} // namespace

void AddHideouts(Tables& tables) {
    AddGrowth(tables);
    AddBram(tables);
    Add(*tables.masterNoticeBoardData, 1,
        {.Title = Text("村の掲示板", "Village notices"), .LogMax = 50, .NameDisp = NameDispSetting::Select});
}

} // namespace world
