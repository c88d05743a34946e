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
#include <set>
#include <sstream>
#include <stdexcept>
#include <vector>

namespace world {
namespace {

using Bytes = std::vector<std::uint8_t>;
using Cues = std::vector<game::SoundCueInfo>;

Bytes MakeSheet(Cues cues) {
    std::ranges::sort(cues, {}, &game::SoundCueInfo::cueId);
    game::ByteBuffer buffer;
    game::ByteArrayOutputStream out(buffer);
    out.WriteInt(game::SoundCueSheet::Signature);
    out.WriteInt(2); // version
    out.WriteInt(static_cast<std::int32_t>(cues.size()));
    for (const game::SoundCueInfo& cue : cues) {
        out.WriteInt(cue.cueId);
        out.WriteCompressedUTF8(cue.cueName);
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

// A sound's file. The build fails if another one has the same name, which would replace it.
void AddFile(Files& files, const std::string& path, Bytes bytes) {
    if (files.GetAll().contains(path))
        throw std::runtime_error("Two sounds have the name " + path);
    files.Add(path, std::move(bytes));
}

Cues AddMusic(Files& files, Files& builtIn, const std::string& folder) {
    using Sound = game::SoundConstant;
    struct Song {
        int cue;
        const char* name;
    };
    constexpr Song songs[] = {{Sound::BGM_TITLE, "title"},
                              {Sound::BGM_SETTING_WIZARD, "mirror"},
                              {Sound::BGM_CHARACTER_CREATE, "mirror"},
                              {Sound::BGM_EVENT_BATTLE_02, "battle"},
                              {VillageMusic, "village"},
                              {MeadowMusic, "meadow"},
                              {ForestMusic, "forest"},
                              {CaveMusic, "cave"},
                              {BattleMusic, "battle"},
                              {VictoryMusic, "victory"},
                              {ReelsMusic, "reels"},
                              {SevensMusic, "sevens"},
                              {SnowMusic, "snow"},
                              {LanternMusic, "lanterns"}};
    Cues cues;
    std::vector<std::pair<std::string, std::future<Bytes>>> played;
    for (const auto& [cue, name] : songs) {
        cues.push_back({.cueId = cue, .cueName = name, .loopCount = 0, .volume = 0.8f});
        if (std::ranges::none_of(played, [&](const auto& song) { return song.first == name; }))
            played.emplace_back(name, std::async(std::launch::async, [path = folder + "/music/" + name] {
                                    return std::filesystem::exists(path + ".ogg") ? ReadFile(path + ".ogg")
                                                                                  : PlaySong(path + ".txt").ToOgg(true);
                                }));
    }
    for (auto& [name, song] : played) {
        const std::string path = "sounds/bgm/" + name;
        if (name == "title")
            builtIn.Add(path + ".ogg", song.get()); // needed before anything is downloaded
        else
            files.Add(path + "/" + name + ".ogg", song.get());
    }
    return cues;
}

// Each line has the ID, name, bank and volume of a sound, and its notes: "1004 ok 1 0.5 : musicbox b5:.06 e6:.3 +
// marimba e5:.2"
Cues AddEffects(Files& files, Files& builtIn, const std::string& folder) {
    Cues cues;
    for (const auto& [number, text] : ReadLines(folder + "/effects.txt")) {
        std::istringstream words(engine::ToUtf8(text));
        game::SoundCueInfo cue;
        cue.cueId = std::stoi(number);
        cue.polyphony = 2;
        std::string colon, notes;
        words >> cue.cueName >> cue.bankId >> cue.volume >> colon;
        if (colon != ":")
            throw std::runtime_error("The sound " + number + " has no colon before its notes");
        Recording wave(3);
        while (std::getline(words, notes, '+'))
            PlayNotes(wave, notes, 0.5f);
        wave.AddHall(0.12f, 0.3f);
        wave.DropSilence();
        wave.SetLoudness(0.22f);
        const std::string path = "sounds/se/" + cue.cueName;
        if (cue.bankId == game::SoundBankNumber::SE_UI)
            AddFile(builtIn, path + ".ogg", wave.ToOgg(false));
        else
            AddFile(files, path + "/" + cue.cueName + ".ogg", wave.ToOgg(false));
        cues.push_back(std::move(cue));
    }
    return cues;
}

Cues AddNature(Files& files) {
    Cues cues;
    for (const auto& [cue, name, make] : GetNatureSounds()) {
        Recording wave = make();
        wave.SetLoudness(0.2f);
        files.Add(std::string("sounds/amb/") + name + "/" + name + ".ogg", wave.ToOgg(false));
        cues.push_back({.cueId = cue,
                        .cueName = name,
                        .bankId = wave.Loops() ? 0 : game::SoundBankNumber::AMBIENT,
                        .loopCount = wave.Loops() ? 0 : 1,
                        .volume = wave.Loops() ? 0.6f : 0.35f,
                        .polyphony = 4});
    }
    return cues;
}

// Voice samples for choosing the partner's voice, and the voice of a teacher.
void AddVoices(Files& files) {
    for (const bool isWoman : {false, true}) {
        const auto& nums = game::CharacterCreateConstant::SampleVoiceNum[isWoman];
        for (int voice = 0; voice < static_cast<int>(nums.size()); ++voice)
            for (int sample = 1; sample <= nums[static_cast<std::size_t>(voice)]; ++sample) {
                const std::string name =
                    "sample_" + std::to_string(sample) + (isWoman ? "_hf_" : "_hm_") + std::to_string(voice + 1);
                files.Add("sounds/voice/ja/" + name + "/" + name + ".ogg", Speak(isWoman, voice, sample).ToOgg(false));
            }
    }
    for (const std::string name : {"like_tutorial1_msg_3", "friend_tutorial1_msg_3"})
        AddVoice(files, name, name, Rowan, "わたしのなまえをタップ。いいとおもったら、おしてね。");
}

} // namespace

void AddSounds(Files& files, Files& builtIn, const std::string& folder) {
    std::set<std::int32_t> ids;
    const auto addSheet = [&](const std::string& name, Cues cues) {
        for (const game::SoundCueInfo& cue : cues)
            if (!ids.insert(cue.cueId).second) // loaded sounds are found by ID alone, so one would play as the other
                throw std::runtime_error("Two sounds have the ID " + std::to_string(cue.cueId));
        const Bytes sheet = MakeSheet(std::move(cues));
        builtIn.Add("system/" + name + ".bin", sheet);
        files.Add("system/" + name + ".bin/" + name + ".bytes", sheet);
    };
    addSheet("bgm_cue", AddMusic(files, builtIn, folder));
    addSheet("se_cue", AddEffects(files, builtIn, folder));
    addSheet("amb_cue", AddNature(files));
    AddVoices(files);
}

} // namespace world
