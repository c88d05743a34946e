#pragma once

#include <memory>

namespace engine {

// The base of everything that a phone does for the game besides running it. Each service is an interface, and behind it
// stands what a desktop can do; tests put their own in its place:
//
//     class Clipboard : public DeviceService<Clipboard> {
//     public:
//         static std::unique_ptr<Clipboard> CreateForDesktop();
//         virtual void SetText(std::string_view text) = 0;
//     };
//
//     Clipboard::Get().SetText("…");
template <class Service>
class DeviceService {
public:
    virtual ~DeviceService() = default;

    static Service& Get() {
        if (!_service)
            Set(Service::CreateForDesktop());
        return *_service;
    }
    // Null goes back to the desktop's own.
    static void Set(std::unique_ptr<Service> service);

private:
    static inline std::unique_ptr<Service> _service;
};

// The services that were used end with the engine.
class DeviceServices {
public:
    static void EndWithEngine(void (*reset)());
    static void Terminate();
};

template <class Service>
void DeviceService<Service>::Set(std::unique_ptr<Service> service) {
    if (service)
        DeviceServices::EndWithEngine([] { _service.reset(); });
    _service = std::move(service);
}

} // namespace engine
