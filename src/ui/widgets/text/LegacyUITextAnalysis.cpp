/*
 * Expands a tagged string into one TextInfo per displayed character. Read passes each possible tag
 * to ReadTag, which changes the current colour or ruby group, or inserts a name or word. Whatever
 * is displayed goes through AddText, which copies the current _color and _ruby to the new entry.
 * BeginRuby stores the length of a reading, but only EndRuby knows how many characters it belongs
 * to.
 */
#include "ui/widgets/text/LegacyUITextAnalysis.h"

#include "app/GlobalData.h"
#include "core/text/CharCode.h"
#include "data/player/SaveData.h"
#include "engine/text/Utf.h"

namespace game {
namespace {

// The order must match textTags, because ReadTag casts the table index to this type. X0 to X3 must
// stay consecutive, as the distance from X0 selects the word.
enum class TextTag { Color, Ruby, Name, X0, X1, X2, X3 };
constexpr std::u32string_view textTags[] = {U"color", U"ruby", U"name", U"x0", U"x1", U"x2", U"x3"};

engine::Color32 Tint(engine::Color32 color, engine::Color by) { return engine::Color(color) * by; }

} // namespace

LegacyUIText::Analysis::Analysis(const LegacyUIText& graphic, std::vector<TextInfo>& result)
    : _graphic(graphic), _result(result), _color(graphic.GetColor()) {
    _result.clear();
}

void LegacyUIText::Analysis::Read(std::string_view text) {
    const std::u32string characters = engine::ToUtf32(text);
    // Stop looking for tags after the last '>', to avoid searching the whole text for each '<'.
    const std::size_t tagsEnd = _graphic._tagEnabled ? characters.rfind(U'>') + 1 : 0;
    // Without a '>', npos + 1 wraps to 0, so tagsEnd rules out every tag. ReadTag moves i itself;
    // if it declines, the '<' is added as text.
    for (std::size_t i = 0; i < characters.size();)
        if (characters[i] != U'<' || i >= tagsEnd || !ReadTag(characters, i))
            AddText(characters[i++]);
}

// Parses a tag, and moves `position` past it. Returns false if there is no tag. The text must contain a '>' after the
// position.
bool LegacyUIText::Analysis::ReadTag(std::u32string_view text, std::size_t& position) {
    std::size_t start = position + 1;
    const bool closing = text.substr(start).starts_with(U'/');
    start += closing;
    std::size_t tag = 0;
    while (tag < std::size(textTags) && !text.substr(start).starts_with(textTags[tag]))
        ++tag;
    if (tag == std::size(textTags))
        return false;
    start += textTags[tag].size();
    const bool hasValue = text[start] == U'=';
    const auto kind = static_cast<TextTag>(tag);
    // Decided before position moves, so a colour or ruby tag without a value stays in the text.
    if (!closing && !hasValue && (kind == TextTag::Color || kind == TextTag::Ruby))
        return false;
    const std::size_t end = text.find(U'>', start);
    const std::u32string_view value = hasValue ? text.substr(start + 1, end - start - 1) : std::u32string_view();

    position = end + 1;
    // A closing colour tag returns to the text's own colour, not to that of an outer tag.
    if (kind == TextTag::Color)
        closing ? void(_color = _graphic.GetColor()) : BeginColor(value);
    else if (kind == TextTag::Ruby)
        closing ? EndRuby() : BeginRuby(value);
    else if (kind == TextTag::Name && !closing)
        InsertName(value);
    else if (!closing)
        Insert(_graphic._replaceWords[tag - static_cast<std::size_t>(TextTag::X0)]);
    return true;
}

void LegacyUIText::Analysis::BeginColor(std::u32string_view value) {
    if (!value.starts_with(U'#'))
        return;
    std::uint32_t rgba = 0;
    // Stops at the first character that isn't a hex digit. FF000080 gives red 255, green 0, blue 0
    // and alpha 128.
    for (const char32_t digit : value.substr(1)) {
        const std::int32_t number = CharCode::HexToInt(digit);
        if (number < 0)
            break;
        rgba = rgba << 4 | static_cast<std::uint32_t>(number);
    }
    const auto channel = [rgba](int shift) { return static_cast<std::uint8_t>(rgba >> shift); };
    _color = Tint({channel(24), channel(16), channel(8), channel(0)}, _graphic.GetColor());
}

void LegacyUIText::Analysis::BeginRuby(std::u32string_view reading) {
    _ruby = static_cast<std::int32_t>(_result.size());
    for (const char32_t character : reading)
        if (TextInfo* info = AddText(character))
            info->color = Tint(_graphic._rubyColor, _graphic.GetColor());
    // Counted from the entries, because AddText can skip characters of the reading.
    const std::int32_t length = static_cast<std::int32_t>(_result.size()) - _ruby;
    for (std::int32_t i = 0; i < length; ++i)
        _result[static_cast<std::size_t>(_ruby + i)].rubyLength = length;
}

void LegacyUIText::Analysis::EndRuby() {
    const std::int32_t first = std::exchange(_ruby, InvalidIndex);
    const auto count = static_cast<std::int32_t>(_result.size());
    // Ignores a closing tag without a start, and an empty group at the end, where first isn't a
    // valid index.
    if (first == InvalidIndex || first >= count)
        return;
    const std::int32_t length = _result[static_cast<std::size_t>(first)].rubyLength;
    // With one character before the group, a reading of two and one base character, this is 4 - 2
    // - 1 = 1.
    for (std::int32_t i = 0; i < length; ++i)
        _result[static_cast<std::size_t>(first + i)].rubyTotalLength = count - length - first;
}

void LegacyUIText::Analysis::InsertName(std::u32string_view whose) {
    if (whose == U"player")
        Insert(GlobalData::saveData->GetPlayer().name);
    else if (whose == U"partner")
        Insert(GlobalData::saveData->GetPartner().name);
    else if (whose == U"npcpc" && _graphic.npcPcNameCallback)
        Insert(_graphic.npcPcNameCallback());
}

// Bypasses ReadTag, so a '<' in a name or word is displayed as it is.
void LegacyUIText::Analysis::Insert(std::string_view text) {
    for (const char32_t character : engine::ToUtf32(text))
        AddText(character);
}

// Adds a character, and returns its data, or null if the character isn't displayed.
LegacyUIText::TextInfo* LegacyUIText::Analysis::AddText(char32_t character) {
    if (CharCode::IsVariationSelector(character))
        return nullptr;
    // The returned pointer is valid only until the next character is added, because _result can
    // reallocate.
    TextInfo& info = _result.emplace_back();
    info.code = character;
    info.color = _color;
    info.rubyStartIndex = _ruby;
    return &info;
}

} // namespace game
