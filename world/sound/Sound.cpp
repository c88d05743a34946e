/*
 * Produces songs, effects, ambience and voice samples, and three cue sheets that list all but the
 * voices. Each of these three kinds yields a list of cues, and the name in a cue also forms the
 * path of its audio file, which keeps sheet and file together. AddSounds runs the steps and
 * rejects duplicates: songs are checked before they are rendered, effects and ambience afterwards.
 * Audio goes either to `builtIn` or to `files`, the sheets to both.
 */
#include "world/sound/Sound.h"

#include "charcreate/CharacterCreateConstant.h"
#include "core/const/SoundConstant.h"
#include "core/sound/SoundCueSheet.h"
#include "core/stream/ByteArrayOutputStream.h"
#include "core/stream/ByteBuffer.h"
#include "engine/text/Utf.h"
#include "world/sound/Nature.h"
#include "world/sound/Song.h"
#include "world/sound/Syllables.h"
#include "world/sound/Voices.h"
#include "world/tables/Ids.h"
#include "world/tables/Music.h"
#include "world/tools/Files.h"
#include "world/tools/Lines.h"

#include <algorithm>
#include <filesystem>
#include <future>
#include <map>
#include <set>
#include <sstream>
#include <stdexcept>
#include <vector>

namespace world {
namespace {

using Bytes = std::vector<std::uint8_t>;
using Cues = std::vector<game::SoundCueInfo>;

// Takes the cues by value because it sorts them, so the caller's list keeps its order. The sheet
// comes out the same in whatever order the cues were collected, provided their IDs differ.
Bytes MakeSheet(Cues cues) {
    std::ranges::sort(cues, {}, &game::SoundCueInfo::cueId);
    game::ByteBuffer buffer;
    game::ByteArrayOutputStream out(buffer);
    // The data has no field names, so the order and width of these writes are the format. A change
    // here needs the same change in whatever reads the sheet.
    out.WriteInt(game::SoundCueSheet::Signature);
    out.WriteInt(2); // version
    // The count comes before the cues and tells a reader how many follow.
    out.WriteInt(static_cast<std::int32_t>(cues.size()));
    for (const game::SoundCueInfo& cue : cues) {
        out.WriteInt(cue.cueId);
        out.WriteCompressedUTF8(cue.cueName);
        // The casts keep the low 8 bits, so the fields written as bytes can hold 0 to 255.
        out.WriteByte(static_cast<std::uint8_t>(cue.bankId));
        out.WriteByte(static_cast<std::uint8_t>(cue.categoryId));
        out.WriteFloat(cue.volume);
        out.WriteFloat(cue.pitch);
        out.WriteFloat(cue.pan);
        out.WriteByte(static_cast<std::uint8_t>(cue.polyphony));
        out.WriteByte(static_cast<std::uint8_t>(cue.priority));
        out.WriteByte(static_cast<std::uint8_t>(cue.type));
        out.WriteByte(static_cast<std::uint8_t>(cue.loopCount));
        out.WriteFloat(cue.loopStartTime);
        out.WriteFloat(cue.loopEndTime);
        out.WriteByte(static_cast<std::uint8_t>(cue.sectionLoopCount));
    }
    return buffer.ToArray();
}

Cues GetSongs() {
    using Sound = game::SoundConstant;
    constexpr float normal = 0.85f, exciting = 1;
    // A song listed without a volume gets the normal one from the member's default.
    constexpr struct {
        int cue;
        const char* name;
        float volume = normal;
    } songs[] = {{Sound::BGM_TITLE, "title"},
                 {Sound::BGM_SETTING_WIZARD, "letters"},
                 {Sound::BGM_CHARACTER_CREATE, "mirror"},
                 {Sound::BGM_EVENT_BATTLE_02, "boss", exciting},
                 {VillageMusic, "village"},
                 {MeadowMusic, "meadow"},
                 {ForestMusic, "forest"},
                 {CaveMusic, "cave"},
                 {HallMusic, "hall"},
                 {CasinoMusic, "casino"},
                 {BattleMusic, "battle", exciting},
                 {VictoryMusic, "victory"},
                 {ReelsMusic, "reels"},
                 {SevensMusic, "sevens"},
                 {SnowMusic, "snow"},
                 {LanternMusic, "lanterns"}};
    Cues cues;
    // The name must match a file in the music folder, where AddMusic looks for it. A loop count of
    // 0 stands for endless repetition, as for the loops in AddNature.
    for (const auto& [cue, name, volume] : songs)
        cues.push_back({.cueId = cue, .cueName = name, .loopCount = 0, .volume = volume});
    return cues;
}

void AddMusic(Files& files, Files& builtIn, const std::string& folder, const Cues& cues) {
    // The map is walked in order of name, so the files are added in the same order whichever song
    // is finished first.
    std::map<std::string, std::future<Bytes>> songs;
    // Each song is rendered in a thread of its own. The task holds its own copy of the path and
    // doesn't touch `files` or `builtIn`, which therefore need no lock.
    for (const game::SoundCueInfo& cue : cues)
        songs[cue.cueName] = std::async(std::launch::async, [path = folder + "/music/" + cue.cueName] {
            // A ready recording takes precedence over the text of a song.
            return std::filesystem::exists(path + ".ogg") ? ReadFile(path + ".ogg")
                                                          : PlaySong(path + ".txt").ToOgg(true);
        });
    // get() waits for the song and throws here what its thread threw, such as an error in a song
    // file.
    for (auto& [name, song] : songs) {
        const std::string path = "sounds/bgm/" + name;
        if (name == "title")
            builtIn.Add(path + ".ogg", song.get()); // needed before anything is downloaded
        else
            files.Add(path + "/" + name + ".ogg", song.get());
    }
}

// Each line has the ID, name, bank and volume of a sound, and its notes: "1004 ok 1 0.5 : musicbox b5:.06 e6:.3 +
// marimba e5:.2"
Cues AddEffects(Files& files, Files& builtIn, const std::string& folder) {
    constexpr float loudness = -11;
    Cues cues;
    for (const auto& [number, text] : ReadLines(folder + "/effects.txt")) {
        std::istringstream words(engine::ToUtf8(text));
        // Each sound plays once at a time. Several characters often do the same thing in the same frame, and the sum of
        // identical sounds would be too loud.
        game::SoundCueInfo cue;
        cue.cueId = std::stoi(number);
        if (cue.cueId == game::SoundConstant::SE_UI_LEVELGAUGE_GROW || cue.cueId == game::SoundConstant::SE_BTL_LEVELUP)
            cue.type = game::SoundCueControlType::PreferFirst; // a melody that shouldn't begin anew
        std::string colon, notes;
        words >> cue.cueName >> cue.bankId >> cue.volume >> colon;
        // A field that can't be read stops the stream and leaves `colon` empty, so that ends here
        // as well.
        if (colon != ":")
            throw std::runtime_error("The sound " + number + " has no colon before its notes");
        // Room for 3 seconds; notes and reverb beyond that are cut off.
        Recording wave(3);
        // The parts between plus signs are layers, each with its own instrument and each starting
        // at 0. In the example above, the marimba sounds together with the first note of the
        // musicbox.
        while (std::getline(words, notes, '+'))
            PlayNotes(wave, notes, 0.5f);
        // The order matters: the hall needs the silence after the notes for its tail, so that is
        // trimmed afterwards. The loudness comes last, when the samples are final.
        wave.AddHall(0.12f, 0.3f);
        wave.DropSilence();
        wave.SetLoudness(loudness);
        const std::string path = "sounds/se/" + cue.cueName;
        if (cue.bankId == game::SoundBankNumber::SE_UI)
            builtIn.Add(path + ".ogg", wave.ToOgg(false));
        else
            files.Add(path + "/" + cue.cueName + ".ogg", wave.ToOgg(false));
        // The name and bank are needed until here, so the cue is moved away last.
        cues.push_back(std::move(cue));
    }
    return cues;
}

Cues AddNature(Files& files) {
    constexpr float loudness = -16;
    Cues cues;
    for (const auto& [cue, name, volume, make] : GetNatureSounds()) {
        Recording wave = make();
        // Brings the samples to a common level, so the volumes in the table can be compared with
        // each other. Those go into the cue and don't change the samples.
        wave.SetLoudness(loudness);
        // Loops are stereo, the footstep is mono.
        files.Add(std::string("sounds/amb/") + name + "/" + name + ".ogg", wave.ToOgg(wave.Loops()));
        // A sound that doesn't loop gets a count of 1, so it plays once, and a bank of its own.
        cues.push_back({.cueId = cue,
                        .cueName = name,
                        .bankId = wave.Loops() ? 0 : game::SoundBankNumber::AMBIENT,
                        .loopCount = wave.Loops() ? 0 : 1,
                        .volume = volume,
                        .polyphony = 4});
    }
    return cues;
}

// Voice samples for choosing the partner's voice, and the voice of a teacher.
void AddVoices(Files& files) {
    for (const bool isWoman : {false, true}) {
        // As an index, false is 0 for the men and true is 1 for the women. Each entry is the
        // number of samples of one voice.
        const auto& nums = game::CharacterCreateConstant::SampleVoiceNum[isWoman];
        for (int voice = 0; voice < static_cast<int>(nums.size()); ++voice)
            for (int sample = 1; sample <= nums[static_cast<std::size_t>(voice)]; ++sample) {
                // Voices count from 0 in the call of Speak but from 1 in the name: sample 1 of the
                // woman's voice 2 is "sample_1_hf_3".
                const std::string name =
                    "sample_" + std::to_string(sample) + (isWoman ? "_hf_" : "_hm_") + std::to_string(voice + 1);
                files.Add("sounds/voice/ja/" + name + "/" + name + ".ogg", Speak(isWoman, voice, sample).ToOgg(false));
            }
    }
    // The same sentence is stored under both names.
    for (const std::string name : {"like_tutorial1_msg_3", "friend_tutorial1_msg_3"})
        AddVoice(files, name, name, Rowan, "わたしのなまえをタップ。いいとおもったら、おしてね。");
}

} // namespace

void AddSounds(Files& files, Files& builtIn, const std::string& folder) {
    // Shared by the three sheets, whereas `names` starts empty for each. Songs, effects and
    // ambience have folders of their own, so a song and an effect may share a name but not an ID.
    std::set<std::int32_t> ids;
    const auto addSheet = [&](const std::string& name, const Cues& cues) {
        std::set<std::string> names;
        for (const game::SoundCueInfo& cue : cues) {
            if (!ids.insert(cue.cueId).second) // loaded sounds are found by ID alone, so one would play as the other
                throw std::runtime_error("Two sounds have the ID " + std::to_string(cue.cueId));
            if (!names.insert(cue.cueName).second)
                throw std::runtime_error("Two sounds have the name " + cue.cueName);
        }
        const Bytes sheet = MakeSheet(cues);
        // The same bytes go to both places, under different paths.
        builtIn.Add("system/" + name + ".bin", sheet);
        files.Add("system/" + name + ".bin/" + name + ".bytes", sheet);
    };
    // Kept in a variable because both the sheet and AddMusic need the list.
    const Cues songs = GetSongs();
    addSheet("bgm_cue", songs);
    addSheet("se_cue", AddEffects(files, builtIn, folder));
    addSheet("amb_cue", AddNature(files));
    // Comes after the sheet of the songs, whose check for equal names it relies on: AddMusic
    // stores songs by name, and a second one would replace the first.
    AddMusic(files, builtIn, folder, songs);
    AddVoices(files);
}

} // namespace world
