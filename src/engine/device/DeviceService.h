#pragma once

#include <memory>

namespace engine {

// Base class of services that a phone's operating system provides. Each service is an interface with an implementation
// for desktops, which tests can replace:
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
    // Null restores the desktop implementation.
    static void Set(std::unique_ptr<Service> service);

    virtual void Update() {} // once per frame: notify listeners here

private:
    static inline std::unique_ptr<Service> _service;
};

// Updates all services in use once per frame, and destroys them with the engine.
class DeviceServices {
public:
    struct Entry {
        void (*update)();
        void (*reset)();
        bool operator==(const Entry&) const = default;
    };
    static void Add(Entry entry);
    static void Update();
    static void Terminate();
};

template <class Service>
void DeviceService<Service>::Set(std::unique_ptr<Service> service) {
    if (service)
        DeviceServices::Add({[] {
                                 if (_service)
                                     _service->Update();
                             },
                             [] { _service.reset(); }});
    _service = std::move(service);
}

} // namespace engine
