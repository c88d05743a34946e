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

    virtual void Update() {} // once a frame: the place for what a service has to tell

private:
    static inline std::unique_ptr<Service> _service;
};

// The services that were used go on with the engine's frames, and end with it.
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
