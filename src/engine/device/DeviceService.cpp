/*
 * Keeps one entry of function pointers per service type in use, through which services of
 * unrelated types are updated and destroyed together.
 */
#include "engine/device/DeviceService.h"

#include <algorithm>
#include <vector>

namespace engine {
namespace {

std::vector<DeviceServices::Entry> deviceServices;

} // namespace

void DeviceServices::Add(Entry entry) {
    // Set() registers on each replacement, and a second entry would update the service twice per
    // frame.
    if (std::find(deviceServices.begin(), deviceServices.end(), entry) == deviceServices.end())
        deviceServices.push_back(entry);
}

void DeviceServices::Update() {
    // Indexed because an added entry can reallocate the vector; it is then updated in this same
    // pass.
    for (std::size_t i = 0; i < deviceServices.size(); ++i) // an update may create another service
        deviceServices[i].update();
}

void DeviceServices::Terminate() {
    for (const Entry& entry : deviceServices)
        entry.reset();
    deviceServices.clear();
}

} // namespace engine
