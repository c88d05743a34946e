/*
 * Holds the game's texts against the table of terms in docs/world.md, which lists names that are
 * ruled out. The fixture reads that table for each test. One test takes its texts from the message
 * files, the other from string literals in the source code, and both pass them to Check with their
 * language and whether they count as speech.
 */
#include <algorithm>
#include <cctype>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <regex>
#include <string>
#include <string_view>
#include <vector>

#include <gtest/gtest.h>

namespace game {
namespace {

// The values are indexes into Term::ruledOut, so their order has to match the one in which
// ReadTerms fills it.
enum Language { English, Japanese };

struct RuledOutName {
    std::string text;
    bool isAllowedInSpeeches;
};

struct Term {
    std::vector<std::string> japaneseNames; // may contain names that are ruled out
    std::vector<RuledOutName> ruledOut[2];
};

// Goes on behind each replacement, so one that contains `part` isn't replaced again without end.
// An empty `part` would be found everywhere and so does nothing.
void RemoveAll(std::string& text, std::string_view part, std::string_view replacement = {}) {
    for (std::size_t i = 0; !part.empty() && (i = text.find(part, i)) != std::string::npos; i += replacement.size())
        text.replace(i, part.size(), replacement);
}

// Cuts at commas and drops the spaces around names: " a b, c " gives "a b" and "c". The cuts at
// the ends leave empty pieces, which are filtered out.
std::vector<std::string> Split(const std::string& cell) {
    std::vector<std::string> names;
    const std::regex separator(" *, *|^ *| *$");
    std::copy_if(std::sregex_token_iterator(cell.begin(), cell.end(), separator, -1), {}, std::back_inserter(names),
                 [](const std::string& name) { return !name.empty(); });
    return names;
}

// A bracket directly before the backquote allows a name in speeches. So `x`, (`y`) rules out x
// everywhere but y only outside speeches, and in (`y`, `z`) the bracket counts for y alone.
std::vector<RuledOutName> ReadNames(const std::string& cell) {
    std::vector<RuledOutName> names;
    const std::regex pattern("(\\(?)`([^`]+)`");
    for (std::sregex_iterator i(cell.begin(), cell.end(), pattern); i != std::sregex_iterator(); ++i)
        names.push_back({(*i)[2], (*i)[1].length() > 0});
    return names;
}

// Reads the table of terms: thing, English, Japanese, not in English, not in Japanese.
std::vector<Term> ReadTerms(const std::filesystem::path& document) {
    std::vector<Term> terms;
    std::ifstream file(document);
    const std::regex row("\\| ([^|]*) \\|([^|]*)\\|([^|]*)\\|([^|]*)\\|([^|]*)\\|");
    std::smatch cells;
    std::string line;
    // Skips to the heading of the table; the next loop ends at the heading after it. If the file
    // or the heading is missing, the result is empty.
    while (std::getline(file, line) && line != "### Terms")
        ;
    while (std::getline(file, line) && !line.starts_with("##"))
        if (std::regex_match(line, cells, row))
            terms.push_back({Split(cells[3]), {ReadNames(cells[4]), ReadNames(cells[5])}});
    return terms;
}

// Accepts a whole word or its plural with s: in "two orbs.", orb ends at 7, the s is passed over
// and the full stop at 8 ends the word. If `begin` is 0, `begin - 1` wraps round to the largest
// number, which is past the text and counts as no letter.
bool IsWord(const std::string& text, std::size_t begin, std::size_t end) {
    const auto isLetter = [&](std::size_t i) {
        return i < text.size() && (std::isalnum(static_cast<unsigned char>(text[i])) || text[i] == '_');
    };
    return !isLetter(begin - 1) && !isLetter(end + (text.substr(end, 1) == "s"));
}

// Names in ASCII have to match whole words. Japanese puts no spaces between words, so there each
// occurrence counts.
bool Contains(const std::string& text, const std::string& name) {
    const bool isEnglish = std::ranges::all_of(name, [](unsigned char c) { return c < 0x80; });
    for (std::size_t i = text.find(name); i != std::string::npos; i = text.find(name, i + 1))
        if (!isEnglish || IsWord(text, i, i + name.size()))
            return true;
    return false;
}

class Terms : public ::testing::Test {
protected:
    // Without terms the checks would pass whatever the texts say, so a table that couldn't be read
    // has to fail here.
    void SetUp() override { ASSERT_GT(terms.size(), 40u); }

    void Check(const std::string& place, Language language, const std::string& text, bool isSpeech) const {
        std::string searched = text;
        // The text holds a backslash and an n, not a real line break. In English it parts two
        // words; in Japanese it can stand inside a name.
        RemoveAll(searched, "\\n", language == English ? " " : "");
        // The ruled-out names themselves aren't converted, so the document has to give the English
        // ones in small letters.
        if (language == English)
            std::ranges::transform(searched, searched.begin(), [](unsigned char c) { return std::tolower(c); });
        for (const Term& term : terms) {
            // Takes out the right names first, as a ruled-out name may be part of one. The bar
            // keeps the text on both sides from joining into a new match.
            std::string rest = searched;
            if (language == Japanese)
                for (const std::string& name : term.japaneseNames)
                    RemoveAll(rest, name, "|");
            for (const RuledOutName& name : term.ruledOut[language])
                EXPECT_TRUE((name.isAllowedInSpeeches && isSpeech) || !Contains(rest, name.text))
                    << place << ": \"" << name.text << "\" in " << text;
        }
    }

    // Has to stay before `terms`, whose initializer uses it.
    const std::filesystem::path source = BRIGHTMERE_SOURCE;
    const std::vector<Term> terms = ReadTerms(source / "docs/world.md");
};

TEST_F(Terms, FollowTheGlossaryInMessages) {
    for (const Language language : {English, Japanese}) {
        const std::string folder = language == English ? "en/" : "ja/";
        for (const auto& entry : std::filesystem::directory_iterator(source / "world/text" / folder)) {
            const std::string name = folder + entry.path().filename().string();
            std::ifstream file(entry.path());
            for (std::string line; std::getline(file, line);)
                if (!line.empty() && line[0] != '#') {
                    const bool isSpeech =
                        name.find("tutorial") != std::string::npos || line.ends_with('"') || line.ends_with("」");
                    // A line is an identifier, a space and the text. Without a space, `space + 1`
                    // wraps round to 0 and the whole line is checked.
                    const std::size_t space = line.find(' ');
                    Check(name + " " + line.substr(0, space), language, line.substr(space + 1), isSpeech);
                }
        }
    }
}

TEST_F(Terms, FollowTheGlossaryInTables) {
    // A comment, a character or a string, of which only the string has a group.
    const std::regex token(R"re(//.*|'(?:[^'\\]|\\.)'|"((?:[^"\\]|\\.)*)")re"), kana("[\xE3-\xE9]");
    // Comments and characters are matched too, so that a quote in them doesn't begin a string. The
    // range in `kana` covers the first UTF-8 bytes of U+3000 to U+9FFF, which include kana and the
    // common kanji.
    for (const char* folder : {"world", "server"})
        for (const auto& entry : std::filesystem::recursive_directory_iterator(source / folder)) {
            const std::filesystem::path& path = entry.path();
            if (path.extension() != ".cpp" && path.extension() != ".h")
                continue;
            const std::string parent = path.parent_path().filename().string();
            std::ifstream file(path);
            int number = 0;
            for (std::string line; std::getline(file, line);) {
                ++number;
                if (line.starts_with("#include"))
                    continue;
                for (std::sregex_iterator i(line.begin(), line.end(), token); i != std::sregex_iterator(); ++i) {
                    // Empty for comments and characters, which then meet neither condition below.
                    const std::string text = (*i)[1];
                    const bool isJapanese = std::regex_search(text, kana);
                    // Strings without capital letters are names of files and the like.
                    if (isJapanese || std::ranges::any_of(text, [](unsigned char c) { return std::isupper(c); }))
                        Check(path.filename().string() + ":" + std::to_string(number), isJapanese ? Japanese : English,
                              text, parent == "tables" || parent == "cutscene");
                }
            }
        }
}

} // namespace
} // namespace game
