/*
 * Collects the message numbers declared in the constant headers and checks that the Japanese and
 * English text files both have a text for them. Both sides become a map from topic to numbers, and
 * GetTopic makes their differing file names meet at one key.
 */
#include <cctype>
#include <cstdint>
#include <filesystem>
#include <fstream>
#include <map>
#include <regex>
#include <set>
#include <string>

#include <gtest/gtest.h>

namespace game {
namespace {

// Returns the common part of names such as "BondMenuMsgNo.h" and "bond_menu.txt".
std::string GetTopic(const std::filesystem::path& file) {
    std::string topic;
    for (const unsigned char c : file.stem().string())
        if (std::isalpha(c))
            topic += static_cast<char>(std::tolower(c));
    // Both "bondmenumsgno" and "bondmenu" end up as "bond".
    topic = std::regex_replace(topic, std::regex("(menu)?(msgno)?$"), "");
    return topic == "fieldopc" ? "field" : topic == "visitlist" ? "visitinglist" : topic;
}

std::map<std::string, std::set<std::int32_t>> ReadNumbers(const std::filesystem::path& folder, const char* line) {
    std::map<std::string, std::set<std::int32_t>> numbers;
    const std::regex pattern(line);
    for (const auto& entry : std::filesystem::directory_iterator(folder)) {
        std::ifstream file(entry.path());
        std::smatch match;
        for (std::string text; std::getline(file, text);)
            if (std::regex_search(text, match, pattern))
                numbers[GetTopic(entry.path())].insert(std::stoi(match[1]));
    }
    return numbers;
}

TEST(MessageTexts, ExistInBothLanguagesForEachId) {
    const std::filesystem::path source = BRIGHTMERE_SOURCE;
    const auto used = ReadNumbers(source / "src/core/const/msgno", " = (\\d+),");
    // Keeps the test from passing with nothing to compare if the pattern stops matching.
    EXPECT_GT(used.size(), 50u);
    for (const char* language : {"ja", "en"}) {
        // The pattern needs a character after the space, so a number with an empty text counts as
        // absent. An unknown topic gets an empty set from operator[] and fails below.
        auto texts = ReadNumbers(source / "world/text" / language, "^(\\d+) .");
        for (const auto& [topic, numbers] : used)
            for (const std::int32_t number : numbers)
                EXPECT_TRUE(texts[topic].contains(number)) << language << " " << topic << " " << number;
    }
}

} // namespace
} // namespace game
