#pragma once

#include "core/text/WordFinder.h"

#include <cstdint>
#include <span>
#include <string>
#include <vector>

namespace engine {
class Asset;
}

namespace game {

// A list of banned or allowed words for the profanity filter (NgWord), in its normalised form.
class WordList {
public:
    // Returns false and clears the list if it isn't a valid file.
    bool Load(const engine::Asset* resource);
    bool LoadBinary(std::span<const std::uint8_t> bytes);
    void Unload();

    const std::vector<std::string>& GetWords() const { return wordList; }
    const WordFinder& GetFinder() const { return _finder; }

protected:
    explicit WordList(std::int32_t signature) : _signature(signature) {}

private:
    std::int32_t _signature;
    std::vector<std::string> wordList;
    WordFinder _finder;
};

// Banned words.
class NgWordList : public WordList {
public:
    static constexpr std::int32_t Signature = 26478; // "ng"
    static constexpr std::int32_t Version = 1;
    NgWordList() : WordList(Signature) {}
};

// Words that are allowed although they contain a banned word.
class OkWordList : public WordList {
public:
    static constexpr std::int32_t Signature = 27503; // "ok"
    static constexpr std::int32_t Version = 1;
    OkWordList() : WordList(Signature) {}
};

} // namespace game
