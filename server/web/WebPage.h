#pragma once

#include <map>
#include <string>
#include <string_view>

namespace server {

// The path of the English site. The client's configuration contains it if the player's language isn't Japanese.
constexpr std::string_view englishSite = "en/";

// A text of the web site in each language. The request's fields contain the language.
struct WebText {
    const char *ja, *en;

    const char* Get(const std::map<std::string, std::string>& form) const { return IsEnglish(form) ? en : ja; }
    static bool IsEnglish(const std::map<std::string, std::string>& form) {
        const auto language = form.find("language");
        return language != form.end() && language->second == "en";
    }
};

// The content may contain headings (h2), tables and line breaks.
std::string MakeWebPage(std::string_view title, std::string_view content);

} // namespace server
