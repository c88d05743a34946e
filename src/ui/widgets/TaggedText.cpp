/*
 * Turns a tagged string into a flat list of characters that carry their colour and their place in
 * a reading aid. Read walks through the text and hands each '<' to ReadTag, which passes a
 * recognised tag to Open or Close. These change the current colour and group, which Add then
 * stamps on every character it appends, so the text must be read strictly from front to back.
 * Words inserted by tags go through AddText, which doesn't look for tags, so a '<' in a player's
 * name stays a plain character.
 */
#include "ui/widgets/TaggedText.h"

#include "core/text/CharCode.h"
#include "engine/text/Utf.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

// The values are indices into kTagTable, because ReadTag casts the position found there to a Tag.
// Keep both in the same order, and X0 to X3 consecutive, since Open subtracts X0 to index
// replaceWords.
enum class Tag { None = -1, Color = 0, Ruby = 1, Name = 2, X0 = 3, X1 = 4, X2 = 5, X3 = 6 };
constexpr std::string_view kTagTable[] = {"color", "ruby", "name", "x0", "x1", "x2", "x3"};

engine::Color32 Multiply(engine::Color32 a, engine::Color32 b) {
    // The product is computed as int, so it can't overflow, and 255 acts as 1: 255 and 128 give
    // 128, 128 and 128 give 64.
    const auto each = [](std::uint8_t x, std::uint8_t y) { return static_cast<std::uint8_t>(x * y / 255); };
    return {each(a.r, b.r), each(a.g, b.g), each(a.b, b.b), each(a.a, b.a)};
}

// "#RRGGBBAA", as far as it is one.
engine::Color32 ReadTagColor(std::string_view digits) {
    std::uint32_t value = 0;
    for (const char c : digits) {
        const std::int32_t digit = CharCode::HexToInt(static_cast<char32_t>(c));
        if (digit < 0)
            break;
        // Each digit pushes the earlier ones up by four bits, so with eight digits the first pair
        // ends in the top byte: FF800040 becomes red 255, green 128, blue 0, alpha 64.
        value = value << 4 | static_cast<std::uint32_t>(digit);
    }
    return {static_cast<std::uint8_t>(value >> 24), static_cast<std::uint8_t>(value >> 16),
            static_cast<std::uint8_t>(value >> 8), static_cast<std::uint8_t>(value)};
}

class TagReader {
public:
    TagReader(const TagWords& words, engine::Color base, engine::Color32 ruby)
        : _words(words), _base(base), _ruby(Multiply(ruby, _base)), _color(_base) {}

    void Read(std::string_view text, bool tags) {
        for (std::size_t i = 0; i < text.size();) {
            if (tags && text[i] == '<')
                if (const std::size_t length = ReadTag(text.substr(i))) {
                    i += length;
                    continue;
                }
            // NextCodePoint moves i past the character it reads, which is why the loop has no
            // increment of its own.
            Add(engine::NextCodePoint(text, i));
        }
    }

    std::vector<TaggedCharacter> characters;

private:
    // A tag's length; 0 for what isn't one.
    std::size_t ReadTag(std::string_view text) {
        const bool closing = text.size() > 1 && text[1] == '/';
        const std::string_view name = text.substr(closing ? 2 : 1);
        // Only the start of the name is compared. The value, if there is one, follows directly
        // after the known name and an '='.
        const auto found = std::find_if(std::begin(kTagTable), std::end(kTagTable),
                                        [=](std::string_view known) { return name.starts_with(known); });
        if (found == std::end(kTagTable))
            return 0;
        const std::size_t end = name.find('>', found->size());
        if (end == name.npos)
            return 0;
        std::string_view value = name.substr(found->size(), end - found->size());
        const bool hasValue = value.starts_with('=');
        value.remove_prefix(hasValue ? 1 : 0);
        const auto tag = static_cast<Tag>(found - std::begin(kTagTable));
        // A colour or ruby tag that opens without '=' is left in the text, while the other tags
        // are accepted without a value.
        if (closing)
            Close(tag);
        else if (!hasValue && (tag == Tag::Color || tag == Tag::Ruby))
            return 0;
        else
            Open(tag, hasValue ? value : std::string_view());
        // Counts the '<', an optional '/', and the '>' as well. For <color=#FF0000FF>, end is 15
        // and the result 17.
        return (closing ? 2 : 1) + end + 1;
    }

    void Open(Tag tag, std::string_view value) {
        if (tag == Tag::Color) {
            // A value without '#' leaves the colour as it was, but the tag is still removed from
            // the text.
            if (value.starts_with('#'))
                _color = Multiply(ReadTagColor(value.substr(1)), _base);
        } else if (tag == Tag::Ruby) {
            OpenRuby(value);
        } else if (tag == Tag::Name) {
            if (value == "player")
                AddText(_words.player);
            else if (value == "partner")
                AddText(_words.partner);
            else if (value == "npcpc" && _words.npcPc)
                AddText(_words.npcPc());
        } else {
            // value_or returns a temporary string, which lives until AddText has returned, so the
            // view passed on stays valid. A word that isn't set adds nothing.
            AddText(
                _words.replaceWords[static_cast<std::size_t>(tag) - static_cast<std::size_t>(Tag::X0)].value_or(""));
        }
    }

    void Close(Tag tag) {
        // Goes back to the base colour, not to that of an enclosing tag, as no stack of colours is
        // kept.
        if (tag == Tag::Color)
            _color = _base;
        if (tag != Tag::Ruby || _group < 0)
            return;
        const auto total = static_cast<std::int32_t>(characters.size());
        // The length of the text below is known only now. With <ruby=ab>XYZ</ruby> at the start of
        // a text, total is 5, length 2 and _group 0, so both characters of the aid get a
        // rubyTotalLength of 3. The check covers an aid after which nothing was added.
        if (_group < total) {
            const std::int32_t length = characters[static_cast<std::size_t>(_group)].rubyLength;
            for (std::int32_t i = 0; i < length; ++i)
                characters[static_cast<std::size_t>(_group + i)].rubyTotalLength = total - length - _group;
        }
        _group = -1;
    }

    void OpenRuby(std::string_view aid) {
        // Set before AddText, so that the aid's own characters refer to its start too.
        _group = static_cast<std::int32_t>(characters.size());
        // The aid gets its own colour; the current one returns afterwards, so that the text below
        // keeps the colour of a surrounding tag.
        const engine::Color32 color = std::exchange(_color, _ruby);
        AddText(aid);
        _color = color;
        const auto length = static_cast<std::int32_t>(characters.size()) - _group;
        for (auto i = static_cast<std::size_t>(_group); i < characters.size(); ++i)
            characters[i].rubyLength = length;
    }

    void AddText(std::string_view text) {
        for (std::size_t i = 0; i < text.size();)
            Add(engine::NextCodePoint(text, i));
    }

    void Add(char32_t code) {
        // Dropped before anything is appended, so that the ruby indices and lengths count only
        // characters in the list.
        if (CharCode::IsVariationSelector(code))
            return;
        TaggedCharacter& character = characters.emplace_back();
        character.code = code;
        character.color = _color;
        character.rubyStartIndex = _group;
    }

    const TagWords& _words;
    // Members are initialised in the order of their declaration. The constructor computes _ruby
    // and _color from _base, so _base must stay first.
    const engine::Color32 _base, _ruby;
    engine::Color32 _color;
    std::int32_t _group = -1; // the reading aid that is open
};

} // namespace

std::vector<TaggedCharacter> TaggedText::Read(std::string_view text, bool tagEnabled, const TagWords& words,
                                              engine::Color base, engine::Color32 ruby) {
    TagReader reader(words, base, ruby);
    reader.Read(text, tagEnabled);
    // characters is a member, not a local variable, so without the move it would be copied.
    return std::move(reader.characters);
}

} // namespace game
