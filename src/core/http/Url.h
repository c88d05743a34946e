#pragma once

#include <map>
#include <string>
#include <string_view>

namespace game {

// Takes an address apart, without decoding anything.
class Url {
public:
    explicit Url(std::string url) : _url(std::move(url)) {}

    std::string GetScheme() const;
    std::string GetResourceSpecifier() const; // what follows the scheme
    std::string GetHost() const;              // with its port

    // The part behind the question mark. A name that comes several times has its values joined with commas.
    static std::map<std::string, std::string> ParseQueryParameters(std::string_view query);

private:
    std::string _url;
};

} // namespace game
