/*
 * Turns text into music: a song file into a looping recording, or a short list of notes into sound
 * mixed into an existing one. Band reads a song line by line, and its members hold the settings
 * for the lines that follow. The first line with notes fixes the length of the recording, so
 * tempo, beats and chords must come before it. Tunes and patterns both lead to Play, which mixes
 * in one note at a time. Hall and loudness follow once, after the last line.
 */
#include "world/sound/Song.h"

#include "world/sound/Instruments.h"

#include <algorithm>
#include <cmath>
#include <fstream>
#include <map>
#include <memory>
#include <sstream>
#include <stdexcept>

namespace world {
namespace {

constexpr int octave = 12;
constexpr float songLoudness = -13.5f;

// Converts "f#5" to a MIDI note number, of which 69 is 440 Hz.
int GetPitch(const std::string& name) {
    // The place of a letter is its distance from c in semitones, and the blanks stand for the
    // black keys: f is at 5, b at 11.
    static const std::string letters = "c d ef g a b";
    // A blank would be found among the letters, so it is ruled out first.
    const std::size_t letter = name.empty() || name[0] == ' ' ? std::string::npos : letters.find(name[0]);
    if (letter == std::string::npos)
        throw std::runtime_error("Unknown note: " + name);
    std::size_t at = 1;
    int pitch = static_cast<int>(letter);
    // The first letter is already consumed, so a b here is a flat: "bb4" gives 11 - 1 + 60 = 70.
    for (; at < name.size() && (name[at] == '#' || name[at] == 'b'); ++at)
        pitch += name[at] == '#' ? 1 : -1;
    // "f#5" gives 5 + 1 + 12 * 6 = 78. Without an octave the result can lie just outside 0 to 11,
    // such as -1 for "cb"; ReadChord adds an octave and takes the remainder to correct that.
    return pitch + octave * (at < name.size() ? std::stoi(name.substr(at)) + 1 : 0);
}
// Twelve semitones double the frequency: 81 gives 880 Hz.
float GetFrequency(int pitch) { return 440 * std::exp2(static_cast<float>(pitch - 69) / octave); }

// A note such as "f#5:1.5": a pitch, or r for a rest, and a length. The default length is that of the previous note.
struct Note {
    // Negative for a rest, which takes time but isn't played.
    int pitch = -1;
    float length = 1;
};
Note ReadNote(const std::string& text, float lengthBefore) {
    const std::size_t colon = text.find(':');
    const std::string name = text.substr(0, colon);
    return {name == "r" ? -1 : GetPitch(name),
            colon == std::string::npos ? lengthBefore : std::stof(text.substr(colon + 1))};
}

// Returns the bass of a chord such as "Am7/G", and above it the other tones through three octaves. They are in the same
// range in all chords, so that the voices move by small steps and don't follow the bass.
std::vector<int> ReadChord(const std::string& text) {
    // Always three tones an octave, none of them a semitone apart. Where there are more, the bass has the root.
    static const std::map<std::string, std::vector<int>> kinds{
        {"", {0, 4, 7}},     {"m", {0, 3, 7}},    {"7", {4, 7, 10}},   {"m7", {3, 7, 10}}, {"maj7", {4, 7, 11}},
        {"sus4", {0, 5, 7}}, {"sus2", {0, 2, 7}}, {"add9", {2, 4, 7}}, {"6", {4, 7, 9}},   {"dim", {0, 3, 6}}};
    constexpr int lowest = 52, highest = 88; // from the E below middle C
    const std::size_t slash = text.find('/');
    std::string name = text.substr(0, slash), bass = slash == std::string::npos ? "" : text.substr(slash + 1);
    const auto lower = [](std::string& letter) { letter[0] = static_cast<char>(std::tolower(letter[0])); };
    lower(name);
    // The second character belongs to the root if it is a sharp or a flat: "Bbm7" splits into "bb"
    // and "m7", but "Am7" into "a" and "m7".
    const std::size_t kindAt = name.size() > 1 && (name[1] == '#' || name[1] == 'b') ? 2 : 1;
    const int root = (GetPitch(name.substr(0, kindAt)) + octave) % octave;
    const auto kind = kinds.find(name.substr(kindAt));
    if (kind == kinds.end())
        throw std::runtime_error("Unknown chord: " + text);
    int low = root;
    if (!bass.empty()) {
        lower(bass);
        low = (GetPitch(bass) + octave) % octave;
    }
    // Puts the bass between 40 and 51: C is 0 and becomes 48, E is 4 and becomes 40.
    low += low < 4 ? 48 : 36; // from the E below a bass clef up
    std::vector<int> tones{low};
    // "Am7/G" gives the bass 43, then 52, 55, 60, 64 and so on up to 88. Tones less than three
    // semitones above the bass are left out, as they sound muddy so low; this matters when the
    // bass is 50 or 51.
    for (int pitch = std::max(lowest, low + 3); pitch <= highest; ++pitch)
        if (std::ranges::count(kind->second, (pitch - root + 8 * octave) % octave))
            tones.push_back(pitch);
    return tones;
}

class Band {
public:
    explicit Band(const std::filesystem::path& path) {
        std::ifstream stream(path);
        std::string line;
        // Lines count from 1. An exception from a line, including one from std::stoi, is thrown
        // again with the path and this number.
        for (int number = 1; std::getline(stream, line); ++number)
            try {
                if (!line.empty() && line[0] != '#')
                    Read(line);
            } catch (const std::exception& error) {
                throw std::runtime_error(path.string() + ":" + std::to_string(number) + ": " + error.what());
            }
        // Read creates the recording at the first "play" or "tune", so a file without either ends
        // here, as does one that can't be opened.
        if (!_wave)
            throw std::runtime_error(path.string() + " has no chords");
        // The hall adds energy, so the loudness is set after it.
        _wave->AddHall(_hall, _hallSize);
        _wave->SetLoudness(songLoudness);
    }
    // Moves the samples out, so this works once for each Band.
    Recording Take() { return std::move(*_wave); }

private:
    void Read(const std::string& line) {
        std::istringstream words(line);
        std::string word;
        words >> word;
        if (word == "tempo") {
            words >> _tempo;
        } else if (word == "beats") {
            words >> _beats;
        } else if (word == "hall") {
            // Used after the last line, so it may stand anywhere in the file.
            words >> _hall >> _hallSize;
        } else if (word == "chords") {
            while (words >> word)
                _chords.push_back(ReadChord(word));
        } else if (word == "play" || word == "tune") {
            // 16 chords of 4 beats at tempo 90 make a loop of 64 * 60 / 90 = 42.7 s. Chords read
            // later don't lengthen it.
            if (!_wave)
                _wave = std::make_unique<Recording>(GetTime(static_cast<float>(_chords.size() * _beats)), true);
            std::string bars, colon;
            words >> bars >> _instrument >> _volume >> _pan >> colon;
            if (colon != ":")
                throw std::runtime_error("the line must start with bars, instrument, volume, place and a colon");
            const std::size_t dash = bars.find('-');
            // Bars count from 1 in the file and from 0 here: "5-8" becomes 4 to 7. std::stoi stops
            // at the dash, so the first number needs no cutting.
            const int first = std::stoi(bars) - 1,
                      last = dash == std::string::npos ? first : std::stoi(bars.substr(dash + 1)) - 1;
            // Also stops a song without chords before a note is mixed into an empty recording.
            if (first < 0 || last >= static_cast<int>(_chords.size()))
                throw std::runtime_error("there are no bars " + bars);
            word == "tune" ? ReadTune(words, first) : ReadPattern(words, first, last);
        } else {
            throw std::runtime_error("unknown keyword: " + word);
        }
    }

    void ReadTune(std::istream& words, int firstBar) {
        const auto start = static_cast<float>(firstBar * _beats);
        float beat = start;
        Note note;
        for (std::string word; words >> word;) {
            if (word == "|") {
                // std::remainder measures to the nearest bar line, so a sum just below it passes
                // too: 3.995 beats in bars of 4 give -0.005. The tolerance allows for rounded
                // lengths such as 0.333.
                if (std::abs(std::remainder(beat - start, static_cast<float>(_beats))) > 0.01f)
                    throw std::runtime_error("a bar before beat " + std::to_string(beat - start) + " isn't full");
                continue;
            }
            // The length carries over from rests as well, and across bar lines.
            note = ReadNote(word, note.length);
            if (note.pitch >= 0)
                Play(note.pitch, beat, note.length);
            beat += note.length;
        }
    }

    void ReadPattern(std::istream& words, int firstBar, int lastBar) {
        std::vector<std::string> steps;
        for (std::string word; words >> word;)
            steps.push_back(word);
        // The words share the bar equally: 8 words in 4 beats get half a beat each.
        const float step = static_cast<float>(_beats) / static_cast<float>(steps.size());
        for (int bar = firstBar; bar <= lastBar; ++bar)
            for (std::size_t i = 0; i < steps.size(); ++i) {
                float length = step; // each following _ extends it
                // In a bar of 4 beats, "0 _ _ 2" holds the bass for 3 beats.
                for (std::size_t next = i + 1; next < steps.size() && steps[next] == "_"; ++next)
                    length += step;
                // Digits in one word sound together; 0 is the bass, and a digit beyond the last
                // tone plays the last. Other characters play nothing, so they can serve as rests.
                for (const char tone : steps[i])
                    if (tone >= '0' && tone <= '9')
                        Play(_chords[bar][std::min<std::size_t>(tone - '0', _chords[bar].size() - 1)],
                             static_cast<float>(bar * _beats) + step * static_cast<float>(i), length);
            }
    }

    // Plays a note with slight random variations in timing and volume.
    void Play(int pitch, float beat, float length) {
        const bool isFirst = std::abs(std::remainder(beat, static_cast<float>(_beats))) < 0.01f;
        // The first beat of a bar is accented. Each note takes two rolls, so an added note changes
        // the variations of those played after it.
        const float volume = _volume * (isFirst ? 1.1f : 0.95f) * _dice.Roll(0.9f, 1.06f);
        // The note is released slightly before its written end, which separates repeated notes.
        // The dice delay it by up to 12 ms but don't bring it forward, so a note on beat 0 needn't
        // start before the recording.
        _wave->Add(PlayNote(_instrument, GetFrequency(pitch), static_cast<float>(GetTime(length)) * 0.94f),
                   GetTime(beat) + _dice.Roll(0, 0.012f), volume, _pan);
    }
    // In seconds: at tempo 90, a beat and a half lasts 1 s.
    double GetTime(float beats) const { return beats * 60. / _tempo; }

    float _tempo = 90, _hall = 0.25f, _hallSize = 0.5f;
    int _beats = 4;
    // One chord for each bar, as MIDI pitches with the bass first.
    std::vector<std::vector<int>> _chords;
    std::unique_ptr<Recording> _wave;
    // This, the volume and the place are replaced by each "play" or "tune" line and apply to its
    // notes.
    std::string _instrument;
    float _volume = 1, _pan = 0;
    Dice _dice{11};
};

} // namespace

Recording PlaySong(const std::filesystem::path& path) { return Band(path).Take(); }

void PlayNotes(Recording& wave, const std::string& text, float volume) {
    std::istringstream words(text);
    std::string instrument, word;
    words >> instrument;
    // In seconds, without a tempo. It starts at 0 in each call, so several calls lay their notes
    // over each other.
    double time = 0;
    // A first note without a length lasts 0.1 s.
    Note note{-1, 0.1f};
    while (words >> word) {
        note = ReadNote(word, note.length);
        if (note.pitch >= 0)
            wave.Add(PlayNote(instrument, GetFrequency(note.pitch), note.length), time, volume, 0);
        time += note.length;
    }
}

} // namespace world
