#include "engine/device/DeviceService.h"

#include <algorithm>
#include <vector>

namespace engine {
namespace {

std::vector<void (*)()> serviceResets;

} // namespace

void DeviceServices::EndWithEngine(void (*reset)()) {
    if (std::find(serviceResets.begin(), serviceResets.end(), reset) == serviceResets.end())
        serviceResets.push_back(reset);
}

void DeviceServices::Terminate() {
    for (void (*reset)() : serviceResets)
        reset();
    serviceResets.clear();
}

} // namespace engine
