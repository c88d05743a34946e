#pragma once

#include "net/HttpProxy.h"

#include <map>
#include <mutex>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace game {

// Makes HTTP responses of the services fail: they are refused, never arrive, or arrive late. Selects them by a part of
// the path.
class Outages {
public:
    // `isFile`: affects asset downloads, otherwise the accounts and the web service. The kind "fine" ends the outage of
    // this name, or all if the name is empty. Returns false for an unknown kind.
    bool Set(bool isFile, const std::string& kind, const std::string& name) {
        static const std::map<std::string, HttpFault> kinds{
            {"refused", {.status = 404}}, {"silent", {.silent = true}}, {"late", {.delay = 40'000}}, {"fine", {}}};
        const auto found = kinds.find(kind);
        if (found == kinds.end())
            return false;
        const std::lock_guard lock(_mutex);
        std::erase_if(_outages, [&](const Outage& each) {
            return each.isFile == isFile && (each.name == name || (name.empty() && kind == "fine"));
        });
        if (kind != "fine")
            _outages.push_back({isFile, name, found->second});
        return true;
    }
    HttpFault Find(const std::string& path) const {
        const std::lock_guard lock(_mutex);
        for (const Outage& each : _outages)
            if (each.isFile == IsFile(path) && path.find(each.name) != path.npos)
                return each.answer;
        return {};
    }

private:
    struct Outage {
        bool isFile;
        std::string name;
        HttpFault answer;
    };
    static bool IsFile(std::string_view path) { return path.find("/assets/") != path.npos; }

    mutable std::mutex _mutex;
    std::vector<Outage> _outages;
};

} // namespace game
