#include "character/runtime/CharacterManager.h"
#include "core/const/ConfigTypes.h"
#include "core/sound/MusicPlayer.h"
#include "core/util/DateTime.h"
#include "data/master/MasterDatas.h"
#include "data/master/activity/MasterJukeboxData.h"
#include "data/master/event/MasterIntervalQuestEventData.h"
#include "data/master/item/MasterItemData.h"
#include "engine/app/Application.h"
#include "engine/audio/Audio.h"
#include "menus/MenuFixture.h"
#include "menus/jukebox/JukeboxMenuMain.h"
#include "menus/jukebox/JukeboxPlayer.h"
#include "menus/jukebox/UIJukeboxDataList.h"
#include "world/tables/Music.h"
#include "world/tables/Songs.h"

#include <algorithm>
#include <cmath>

namespace game {
namespace {

TEST(UIJukeboxDataList, LendsSongsWhileTheirEventRuns) {
    MasterDatas tables;
    UserData user;
    const auto addSong = [&](std::int32_t id, JukeboxCategory category, std::int32_t order, std::int32_t interval) {
        JukeboxData& song = tables.masterJukeboxData->records.emplace_back();
        song.id = id;
        song.category = category;
        song.sortOrder = order;
        song.intervalId = interval;
    };
    const auto addPeriod = [&](std::int32_t id, const char* start, const char* end) {
        IntervalQuestEventData& period = world::Add(*tables.masterIntervalQuestEventData, id);
        period.startTimeIntervalString = start;
        period.endTimeIntervalString = end;
    };
    addSong(1, JukeboxCategory::Normal, 2, 0);
    addSong(2, JukeboxCategory::Event, 1, 7); // this event is active
    addSong(3, JukeboxCategory::Event, 1, 8); // this event has expired
    addSong(4, JukeboxCategory::Event, 0, 9); // this event is never active
    user.unlockedJukeboxList.AddUnlockedId(1);
    UIJukeboxDataList list;
    const auto describe = [&] {
        std::string text;
        for (const UIJukeboxData& row : list.dataList)
            text += std::to_string(row.jukeboxData->id) + (row.IsPlayable() ? "+ " : "- ");
        return text;
    };
    addPeriod(7, "2026/01/01 00:00:00", "2026/03/31 23:59:59");
    addPeriod(8, "2025/01/01 00:00:00", "2025/03/31 23:59:59");
    addPeriod(9, "2027/01/01 00:00:00", "2027/03/31 23:59:59");
    ASSERT_TRUE(tables.masterIntervalQuestEventData->LoadBinary(tables.masterIntervalQuestEventData->SaveBinary()));
    list.InitList(DateTime(2026, 3, 5), tables, user);
    EXPECT_EQ(describe(), "2+ 3- 1+ ");
    list.InitList(DateTime(2026, 5, 5), tables, user);
    EXPECT_EQ(describe(), "2- 3- 1+ ");
}

class Jukebox : public MenuFixture {
protected:
    Jukebox() : MenuFixture("jukebox") {}

    void TalkTo(std::int32_t person) {
        Pass(120); // characters' dialogs are loaded when the player arrives
        main->field->TransitionActorMode(main->field->fieldContext.characterManager->GetActorById(person));
    }
    void Learn(std::int32_t song) { // learns the song from its sheet music
        main->field->sceneDirector.TransitionItemMenuMode();
        WaitFor([&] { return IsShown("きずぐすり"); });
        Pass();
        TapRow(main->field->fieldContext.masterDatas->masterItemData->GetById(world::firstSheet + song)->name, 600);
        Picture("sheet");
        Tap("決定");
        WaitFor([&] { return IsShown("OK"); });
        Picture("learned");
        Tap("OK");
        Tap("閉じる");
        WaitFor([&] { return IsWalking(); });
    }
    void OpenJukebox() {
        TalkTo(world::Nils);
        Tap("曲を選ぶ");
        WaitFor([&] { return IsShown("風を追って"); });
        Pass();
    }
    bool IsMusicHeard() { // waits until the previous music has faded out
        Pass(60);
        float loudest = 0;
        for (int i = 0; i < 60; ++i) {
            driver->Skip(1);
            for (const float sample : engine::Audio::GetOutput())
                loudest = std::max(loudest, std::abs(sample));
        }
        return loudest > 0.01f;
    }
};

TEST_F(Jukebox, PlaysWhatThePlayerHasLearned) {
    Walk();
    TalkTo(world::Coda);
    WaitFor([&] { return IsShown("楽譜「湖の朝」"); });
    Pass();
    Picture("gift");
    Tap("決定");
    WaitFor([&] { return IsWalking() && !main->field->IsScriptRun(); });
    Learn(world::LakeSong);
    EXPECT_EQ(Count(world::firstSheet + world::LakeSong), 0);
    ComeBack();

    OpenJukebox();
    EXPECT_FALSE(IsMusicHeard());
    Picture("songs");
    Tap("風を追って");
    Picture("locked");
    Tap("聴く");
    EXPECT_TRUE(IsShown("この歌は、まだ流せません。"));
    Picture("refusal");
    Tap("OK");
    Tap("湖の朝");
    Tap("聴く");
    EXPECT_TRUE(IsMusicHeard());
    Picture("playing");
    Tap("止める");
    EXPECT_TRUE(IsShown("聴く"));
    EXPECT_FALSE(IsMusicHeard());
    Tap("おまかせ");
    EXPECT_TRUE(IsMusicHeard());
    Tap("季節の\n歌");
    EXPECT_FALSE(IsShown("湖の朝"));
    Tap("はつゆき");
    Picture("season");
    Tap("閉じる");
    WaitFor([&] { return IsWalking(); });
    EXPECT_EQ(MusicPlayer::GetCurrentCueId(), world::VillageMusic);
    EXPECT_TRUE(IsMusicHeard());
}

TEST_F(Jukebox, FollowsTheLastWishAndPlaysAllInTurn) {
    Walk();
    MusicPlayer::Stop();
    JukeboxPlayer player(*main->field->fieldContext.connectingIcon);
    const auto run = [&](int frames) {
        for (; frames > 0; --frames) {
            driver->Skip(1);
            player.Update();
        }
        return player.GetPlayingCueId();
    };
    player.PlayOrStop(world::VillageMusic);
    EXPECT_EQ(run(60), world::VillageMusic);
    player.PlayOrStop(world::MeadowMusic);
    player.PlayOrStop(world::ForestMusic);
    EXPECT_EQ(run(60), world::ForestMusic);
    player.PlayOrStop(world::ForestMusic);
    player.PlayOrStop(world::ForestMusic);
    EXPECT_EQ(run(60), world::ForestMusic);
    player.PlayOrStop(world::MeadowMusic);
    player.PlayOrStop(world::MeadowMusic);
    EXPECT_EQ(run(60), 0);
    player.PlayOrStop(999); // no such song
    EXPECT_EQ(run(60), 0);

    const MasterJukeboxData& songs = *main->field->fieldContext.masterDatas->masterJukeboxData;
    player.PlayRandom({songs.GetById(world::VictorySong), songs.GetById(world::LanternSong)});
    for (std::int32_t cue = run(60), i = 0; i < 4; ++i) { // never repeats the previous song
        const std::int32_t next = cue == world::VictoryMusic ? world::LanternMusic : world::VictoryMusic;
        for (int seconds = 0; seconds < 60 && player.GetPlayingCueId() == cue; ++seconds)
            run(60);
        EXPECT_EQ(player.GetPlayingCueId(), next);
        cue = next;
    }
}

TEST_F(Jukebox, IsWorkedWithAKeyboard) {
    using engine::KeyCode;
    Walk();
    main->field->fieldContext.userData->unlockedJukeboxList.AddUnlockedId(world::MeadowSong);
    KeyedMenu<JukeboxMenuMain> menu(main->field->sceneList.jukeboxMenu, *this);
    menu->Start(main->field->fieldContext, InputControlType::Keyboard);
    menu.Await("いつもの\n歌");
    menu.Press(KeyCode::Return, KeyCode::DownArrow);
    EXPECT_TRUE(IsShown("そよ風の草原"));
    menu.Press(KeyCode::Return);
    EXPECT_TRUE(IsShown("止める"));
    Picture("keys");
    menu.Press(KeyCode::Escape);
    EXPECT_FALSE(IsShown("湖の朝"));
    menu.Press(KeyCode::Escape);
    menu.Update(120);
    EXPECT_TRUE(menu->IsFinished());
}

TEST_F(Jukebox, SpeaksEnglish) {
    engine::Application::SetSystemLanguage(engine::SystemLanguage::English);
    Walk();
    main->field->sceneDirector.TransitionJukeboxMenuMode();
    Tap("Lullaby of the crystals");
    Picture("english_songs");
    Tap("Seasons");
    Tap("First snow");
    EXPECT_TRUE(IsShown("The square in winter"));
    Picture("english_seasons");
    Tap("Close");
    WaitFor([&] { return IsWalking(); });
    main->field->sceneDirector.TransitionHistoryScriptChoicesMenuMode(false, 11300);
    WaitFor([&] { return IsShown("Coda's songs"); });
    Pass();
    Picture("english_choices");
    TapRow("Ask about songs", 600);
    Picture("english_tales");
    Tap("Back");
    TapRow("Buy sheet music", 600);
    TapRow("Songs of deeds", 600);
    WaitFor([&] { return IsShown("Sheet music: We're both surprised"); });
    Pass();
    Picture("english_shop");
}

} // namespace
} // namespace game
