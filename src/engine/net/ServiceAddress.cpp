/*
 * Holds one service URL for the process and replaces it only with one that is encrypted or refers
 * to this machine.
 */
#include "engine/net/ServiceAddress.h"

#include <algorithm>

namespace engine {
namespace {

constexpr std::string_view localServices = "http://127.0.0.1:";
std::string serviceAddress;

// The port must end the authority part: http://127.0.0.1:1@example refers to another machine.
bool IsOnThisMachine(std::string_view url) {
    if (!url.starts_with(localServices))
        return false;
    url.remove_prefix(localServices.size());
    // The number of leading digits: 4 for "8080/a", where the slash then passes, and 0 for a
    // missing port, which fails.
    const std::size_t end = std::min(url.find_first_not_of("0123456789"), url.size());
    return end > 0 && (end == url.size() || url[end] == '/');
}

} // namespace

std::string ServiceAddress::Get() { return serviceAddress; }
bool ServiceAddress::IsLocal() { return IsOnThisMachine(serviceAddress); }
bool ServiceAddress::CanGetAccount(std::string_view url) { return url.starts_with("https://") || IsOnThisMachine(url); }

bool ServiceAddress::Set(std::string url) {
    while (url.ends_with('/'))
        url.pop_back();
    if (!CanGetAccount(url))
        return false;
    serviceAddress = std::move(url);
    return true;
}

} // namespace engine
