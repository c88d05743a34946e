#include "engine/net/ServiceAddress.h"

#include <string_view>

namespace engine {
namespace {

constexpr std::string_view localServices = "http://127.0.0.1:";
std::string serviceAddress;

} // namespace

std::string ServiceAddress::Get() { return serviceAddress; }
bool ServiceAddress::IsLocal() { return serviceAddress.starts_with(localServices); }

bool ServiceAddress::Set(std::string url) {
    while (url.ends_with('/'))
        url.pop_back();
    if (!url.starts_with("https://") && !url.starts_with(localServices))
        return false;
    serviceAddress = std::move(url);
    return true;
}

} // namespace engine
