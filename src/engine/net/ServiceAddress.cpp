#include "engine/net/ServiceAddress.h"

namespace engine {
namespace {

std::string serviceAddress = "http://127.0.0.1:5080";

} // namespace

std::string ServiceAddress::Get() { return serviceAddress; }

void ServiceAddress::Set(std::string url) {
    while (url.ends_with('/'))
        url.pop_back();
    serviceAddress = std::move(url);
}

} // namespace engine
