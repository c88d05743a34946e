/*
 * Tests the jukebox on three levels: the song list built from tables and user data, the player
 * that changes the music, and the menu as it is used on the field. The field tests get a song by
 * learning it from sheet music, then judge playback by the samples that the audio engine puts out,
 * not only by the buttons. The list and player tests work on their objects directly, and the
 * player makes progress only while it is updated. The English test also passes through Coda's
 * choices and shop.
 */
#include "character/runtime/CharacterManager.h"
#include "core/const/ConfigTypes.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/JukeboxMsgNo.h"
#include "core/sound/MusicPlayer.h"
#include "core/util/DateTime.h"
#include "data/master/MasterDatas.h"
#include "data/master/activity/MasterJukeboxData.h"
#include "data/master/event/MasterIntervalQuestEventData.h"
#include "data/master/item/MasterItemData.h"
#include "engine/app/Application.h"
#include "engine/audio/Audio.h"
#include "menus/MenuFixture.h"
#include "menus/jukebox/Choices.h"
#include "menus/jukebox/JukeboxMenuMain.h"
#include "menus/jukebox/JukeboxPlayer.h"
#include "menus/jukebox/UIJukeboxDataList.h"
#include "world/tables/Music.h"
#include "world/tables/Songs.h"

#include <algorithm>
#include <cmath>

namespace game {
namespace {

TEST(UIJukeboxDataList, EventSongsAreAvailableDuringTheirEvent) {
    MasterDatas tables;
    UserData user;
    const auto addSong = [&](std::int32_t id, JukeboxCategory category, std::int32_t order, std::int32_t interval) {
        JukeboxData& song = tables.masterJukeboxData->records.emplace_back();
        song.id = id;
        song.category = category;
        song.sortOrder = order;
        song.intervalId = interval;
    };
    // The periods are given as text, so they take effect only through the round trip of the table
    // below.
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
    // Writes the rows in list order, with + for a playable song and - for one that is only listed:
    // "2+ 3- " means that song 2 can be played and song 3 can't.
    const auto describe = [&] {
        std::string text;
        for (const UIJukeboxData& row : list.dataList)
            text += std::to_string(row.jukeboxData->id) + (row.IsPlayable() ? "+ " : "- ");
        return text;
    };
    addPeriod(7, "2026/01/01 00:00:00", "2026/03/31 23:59:59");
    addPeriod(8, "2025/01/01 00:00:00", "2025/03/31 23:59:59");
    addPeriod(9, "2027/01/01 00:00:00", "2027/03/31 23:59:59");
    // Saves the events and loads them back, so that InitList sees them as it would see a loaded
    // table. The argument is complete before LoadBinary starts, so the table can replace its own
    // records.
    ASSERT_TRUE(tables.masterIntervalQuestEventData->LoadBinary(tables.masterIntervalQuestEventData->SaveBinary()));
    list.InitList(DateTime(2026, 3, 5), tables, user);
    // Songs 2 and 3 share order 1 and come before song 1 with order 2. Song 4 would be first with
    // order 0, but an event that hasn't begun yet is left out, while an expired one stays in the
    // list.
    EXPECT_EQ(describe(), "2+ 3- 1+ ");
    list.InitList(DateTime(2026, 5, 5), tables, user);
    // Period 7 ended on March 31, so song 2 keeps its row but can't be played any more.
    EXPECT_EQ(describe(), "2- 3- 1+ ");
}

class Jukebox : public MenuFixture {
protected:
    Jukebox() : MenuFixture("jukebox") {}

    static const std::string& GetTitle(world::Song song) {
        return GlobalData::masterDatas->masterJukeboxData->GetById(song)->titleName;
    }
    void TalkTo(std::int32_t person) {
        Pass(120); // characters' dialogs are loaded when the player arrives
        main->field->TransitionActorMode(main->field->fieldContext.characterManager->GetActorById(person));
    }
    // Sheet items are numbered like the songs, shifted by firstSheet, so the song id is enough to
    // find the row. Must be called while walking, and returns to walking.
    void Learn(std::int32_t song) { // learns the song from its sheet music
        main->field->sceneDirector.TransitionItemMenuMode();
        Await(world::Salve);
        Pass();
        TapRow(GetText(world::Item(world::firstSheet + song)), 600);
        Picture("sheet");
        Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
        Await(CommonMsgNo::COMMON_MSG_ALERT_OK);
        Picture("learned");
        Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
        Tap(closeText);
        Wait([&] { return IsWalking(); });
    }
    void OpenJukebox() {
        TalkTo(world::Nils);
        Tap(Answer{world::Nils, 1});
        Await(GetTitle(world::MeadowSong));
        Pass();
    }
    // Takes the loudest sample of 60 frames, so that a short pause in a song doesn't pass for
    // silence. A peak of 0.005 still counts as silence, one of 0.02 as music.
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

TEST_F(Jukebox, PlaysLearnedSongs) {
    Walk();
    TalkTo(world::Coda);
    Await(GetText(world::Item(world::firstSheet + world::LakeSong)));
    Pass();
    Picture("gift");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Wait([&] { return IsWalking() && !main->field->IsScriptRun(); });
    Learn(world::LakeSong);
    // Learning uses up the sheet.
    EXPECT_EQ(Count(world::firstSheet + world::LakeSong), 0);
    ComeBack();

    OpenJukebox();
    EXPECT_FALSE(IsMusicHeard());
    Picture("songs");
    // This song wasn't learned: it is listed and can be selected, but the play button must bring
    // the refusal.
    Tap(GetTitle(world::MeadowSong));
    Picture("locked");
    Tap(JukeboxMsgNo::JUKEBOX_INFO_PLAY_BUTTON);
    EXPECT_TRUE(IsShown(JukeboxMsgNo::JUKEBOX_ALERT_MESSAGE_NOT_UNLOCKED));
    Picture("refusal");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Tap(GetTitle(world::LakeSong));
    Tap(JukeboxMsgNo::JUKEBOX_INFO_PLAY_BUTTON);
    EXPECT_TRUE(IsMusicHeard());
    Picture("playing");
    Tap(JukeboxMsgNo::JUKEBOX_INFO_STOP_BUTTON);
    EXPECT_TRUE(IsShown(JukeboxMsgNo::JUKEBOX_INFO_PLAY_BUTTON));
    EXPECT_FALSE(IsMusicHeard());
    Tap(JukeboxMsgNo::JUKEBOX_LIST_RANDOM_PLAY);
    EXPECT_TRUE(IsMusicHeard());
    Tap(JukeboxMsgNo::JUKEBOX_SIDE_MENU_EVENT);
    EXPECT_FALSE(IsShown(GetTitle(world::LakeSong)));
    Tap(GetTitle(world::SnowSong));
    Picture("season");
    Tap(closeText);
    Wait([&] { return IsWalking(); });
    // Closing the menu must bring back the music of the village. The cue alone wouldn't show that
    // it can be heard, so the output is checked as well.
    EXPECT_EQ(MusicPlayer::GetCurrentCueId(), world::VillageMusic);
    EXPECT_TRUE(IsMusicHeard());
}

TEST_F(Jukebox, PlaysTheLastSelectionOrAllInTurn) {
    Walk();
    // The music of the field is stopped first, so that the player starts from silence.
    MusicPlayer::Stop();
    JukeboxPlayer player(*main->field->fieldContext.connectingIcon);
    // Requests to the player are carried out in Update, so the cue is read only after the given
    // number of frames.
    const auto run = [&](int frames) {
        for (; frames > 0; --frames) {
            driver->Skip(1);
            player.Update();
        }
        return player.GetPlayingCueId();
    };
    player.PlayOrStop(world::VillageMusic);
    EXPECT_EQ(run(60), world::VillageMusic);
    // Both requests arrive before the next update, so only the last one, the forest, may be
    // played.
    player.PlayOrStop(world::MeadowMusic);
    player.PlayOrStop(world::ForestMusic);
    EXPECT_EQ(run(60), world::ForestMusic);
    // The first call stops the forest, which is playing, and the second selects it again, so it
    // must go on.
    player.PlayOrStop(world::ForestMusic);
    player.PlayOrStop(world::ForestMusic);
    EXPECT_EQ(run(60), world::ForestMusic);
    // The second call takes back the selection made by the first. The result is silence, not a
    // return to the forest.
    player.PlayOrStop(world::MeadowMusic);
    player.PlayOrStop(world::MeadowMusic);
    EXPECT_EQ(run(60), 0);
    player.PlayOrStop(999); // no such song
    EXPECT_EQ(run(60), 0);

    const MasterJukeboxData& songs = *main->field->fieldContext.masterDatas->masterJukeboxData;
    // Songs are passed here, but the player reports cues, so the loop compares with the Music ids
    // and not with the Song ids.
    player.PlayRandom({songs.GetById(world::VictorySong), songs.GetById(world::LanternSong)});
    for (std::int32_t cue = run(60), i = 0; i < 4; ++i) { // never repeats the previous song
        const std::int32_t next = cue == world::VictoryMusic ? world::LanternMusic : world::VictoryMusic;
        // Waits up to 60 times 60 frames for the current song to end. If it is still playing then,
        // the check below fails instead of the test hanging.
        for (int seconds = 0; seconds < 60 && player.GetPlayingCueId() == cue; ++seconds)
            run(60);
        EXPECT_EQ(player.GetPlayingCueId(), next);
        cue = next;
    }
}

TEST_F(Jukebox, CanBeUsedWithKeyboard) {
    using engine::KeyCode;
    Walk();
    // Unlocked before the start, so that Return on the song plays it instead of bringing the
    // refusal.
    main->field->fieldContext.userData->unlockedJukeboxList.AddUnlockedId(world::MeadowSong);
    KeyedMenu<JukeboxMenuMain> menu(main->field->sceneList.jukeboxMenu, *this);
    menu->Start(main->field->fieldContext, InputControlType::Keyboard);
    menu.Await(JukeboxMsgNo::JUKEBOX_SIDE_MENU_NORMAL);
    menu.Press(KeyCode::Return, KeyCode::DownArrow);
    EXPECT_TRUE(IsShown(world::Meadow));
    menu.Press(KeyCode::Return);
    EXPECT_TRUE(IsShown(JukeboxMsgNo::JUKEBOX_INFO_STOP_BUTTON));
    Picture("keys");
    // The first Escape only leaves the song list, the second one finishes the menu.
    menu.Press(KeyCode::Escape);
    EXPECT_FALSE(IsShown(GetTitle(world::LakeSong)));
    menu.Press(KeyCode::Escape);
    menu.Update(120);
    EXPECT_TRUE(menu->IsFinished());
}

TEST_F(Jukebox, WorksInEnglish) {
    WalkInEnglish();
    main->field->sceneDirector.TransitionJukeboxMenuMode();
    Tap(GetTitle(world::CaveSong));
    Picture("english_songs");
    Tap(JukeboxMsgNo::JUKEBOX_SIDE_MENU_EVENT);
    Tap(GetTitle(world::SnowSong));
    // The expected texts are read from the loaded tables, so they follow the language of the game.
    EXPECT_TRUE(IsShown(GlobalData::masterDatas->masterJukeboxData->GetById(world::SnowSong)->usingScene));
    Picture("english_seasons");
    Tap(closeText);
    Wait([&] { return IsWalking(); });
    // Opens list 11300 directly, without a talk to Coda.
    main->field->sceneDirector.TransitionHistoryScriptChoicesMenuMode(false, 11300);
    Await(GetChoice(codasChoices).titleName);
    Pass();
    Picture("english_choices");
    TapRow(GetChoice(codasChoices, 1).name, 600);
    Picture("english_tales");
    Tap(backText);
    TapRow(GetChoice(codasChoices).name, 600);
    TapRow(GetChoice(codasSheets, 1).name, 600);
    Await(GetText(world::Item(world::firstSheet + world::MirrorSong)));
    Pass();
    Picture("english_shop");
}

} // namespace
} // namespace game
