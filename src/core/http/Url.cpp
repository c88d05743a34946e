/*
 * Cuts a URL at its first colon into scheme and rest, and takes the host from the rest, up to a
 * slash. Without a colon, all three are empty. Query text is parsed independently of the stored
 * URL.
 */
#include "core/http/Url.h"

#include <vector>

namespace game {
namespace {

// Splits at any of the separators and drops empty parts.
std::vector<std::string_view> SplitQuery(std::string_view text, std::string_view separators) {
    std::vector<std::string_view> pieces;
    for (std::size_t i = text.find_first_not_of(separators); i != text.npos;) {
        const std::size_t end = text.find_first_of(separators, i);
        // For the last part, `end` is npos: substr() then stops at the end of the text, and the
        // next search returns npos, which ends the loop.
        pieces.push_back(text.substr(i, end - i));
        i = text.find_first_not_of(separators, end);
    }
    return pieces;
}

} // namespace

std::string Url::GetScheme() const {
    const std::size_t colon = _url.find(':');
    return colon == _url.npos ? "" : _url.substr(0, colon);
}

std::string Url::GetResourceSpecifier() const {
    const std::size_t colon = _url.find(':');
    return colon == _url.npos || colon == 0 ? "" : _url.substr(colon + 1);
}

std::string Url::GetHost() const {
    std::string rest = GetResourceSpecifier();
    // "//host:80/a" becomes "host:80/a", so that the next slash ends the host: "host:80".
    for (std::size_t i; (i = rest.find("//")) != rest.npos;)
        rest.erase(i, 2);
    const std::size_t slash = rest.find('/');
    return slash == 0 ? rest : rest.substr(0, slash);
}

std::map<std::string, std::string> Url::ParseQueryParameters(std::string_view query) {
    std::map<std::string, std::string> result;
    for (const std::string_view piece : SplitQuery(query, "&;")) {
        const std::vector<std::string_view> parts = SplitQuery(piece, "=");
        if (parts.empty())
            continue;
        std::string value;
        // Values may contain equals signs: "a=b=c" is split into three parts, and the last two are
        // joined again as "b=c". A name alone gets an empty value.
        for (std::size_t i = 1; i < parts.size(); ++i)
            value += (i > 1 ? "=" : "") + std::string(parts[i]);
        const auto [entry, added] = result.emplace(parts[0], value);
        if (!added)
            entry->second += "," + value;
    }
    return result;
}

} // namespace game
