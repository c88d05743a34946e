/*
 * Converts floats to JSON numbers and looks up, replaces and deduplicates the members of an
 * object. Members lie in a plain vector, so Find and Set search it from the front and take the
 * first match. If names were repeated, that would be the oldest one, whereas DropRepeated keeps
 * the newest.
 */
#include "core/json/JsonValue.h"

#include "core/json/NumberText.h"

#include <algorithm>
#include <charconv>
#include <unordered_map>

namespace game {

JsonValue::JsonValue(float value) : _value(static_cast<double>(value)) {
    // Nine digits identify any finite float, and seven win if they suffice: 0.1f gives
    // 0.100000001, then 0.1. NaN never compares equal, so it keeps the plain conversion.
    for (const int digits : {9, 7}) {
        const std::string text = WriteDouble(static_cast<double>(value), digits);
        double number = 0;
        const auto result = std::from_chars(text.data(), text.data() + text.size(), number);
        if (result.ec == std::errc() && static_cast<float>(number) == value)
            _value = number;
    }
}

const JsonValue* JsonObject::Find(std::string_view name) const {
    for (const JsonMember& member : _members)
        if (member.name == name)
            return &member.value;
    return nullptr;
}

// A replaced member keeps its place; a new one goes to the end.
void JsonObject::Set(std::string name, JsonValue value) {
    const auto found =
        std::find_if(_members.begin(), _members.end(), [&](const JsonMember& m) { return m.name == name; });
    if (found != _members.end())
        found->value = std::move(value);
    else
        _members.push_back({std::move(name), std::move(value)});
}

void JsonObject::DropRepeated() {
    bool repeated = false;
    // For small objects, at most 120 comparisons of pairs avoid building a hash map when nothing
    // is repeated.
    if (_members.size() <= 16) {
        for (std::size_t i = 1; i < _members.size() && !repeated; ++i)
            for (std::size_t j = 0; j < i && !repeated; ++j)
                repeated = _members[i].name == _members[j].name;
        if (!repeated)
            return;
    }
    // The keys are views of the names in _members, so don't use this map once the members are
    // moved.
    std::unordered_map<std::string_view, std::size_t> last;
    // A later index overwrites an earlier one: names a, b, a leave b at 1 and a at 2.
    for (std::size_t i = 0; i < _members.size(); ++i)
        last[_members[i].name] = i;
    if (last.size() == _members.size())
        return;
    std::vector<std::size_t> places;
    for (const auto& [name, place] : last)
        places.push_back(place);
    // The map has no useful order; sorting the indexes brings back that of the members.
    std::ranges::sort(places);
    std::vector<JsonMember> kept;
    for (const std::size_t place : places)
        kept.push_back(std::move(_members[place]));
    _members = std::move(kept);
}

} // namespace game
