#pragma once

#include <map>
#include <string>
#include <string_view>

namespace server {

// The site in English lies below this path; the game's configuration for each language names the right one.
constexpr std::string_view englishSite = "en/";

// A text of the site. Whoever answers a request finds its language among the fields.
struct WebText {
    const char *ja, *en;

    const char* Get(const std::map<std::string, std::string>& form) const { return IsEnglish(form) ? en : ja; }
    static bool IsEnglish(const std::map<std::string, std::string>& form) {
        const auto language = form.find("language");
        return language != form.end() && language->second == "en";
    }
};

// The content may have headings (h2), tables and line breaks.
std::string MakeWebPage(std::string_view title, std::string_view content);

} // namespace server
