#pragma once

#include <map>
#include <string>
#include <string_view>

namespace game {

// Splits a URL into its parts. Doesn't decode them.
class Url {
public:
    explicit Url(std::string url) : _url(std::move(url)) {}

    std::string GetScheme() const;
    std::string GetResourceSpecifier() const; // everything after the scheme
    std::string GetHost() const;              // including the port

    // `query`: the part after the question mark. The values of a repeated name are joined with commas.
    static std::map<std::string, std::string> ParseQueryParameters(std::string_view query);

private:
    std::string _url;
};

} // namespace game
