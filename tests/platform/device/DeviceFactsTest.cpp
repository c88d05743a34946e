/*
 * Checks the facts about the device that the platform classes report: battery, display, network
 * and orientation. Most tests install a small engine service with known readings and compare them
 * with what BatteryManager, DeviceInfo, WifiManager or Reachability makes of them; the orientation
 * test moves a simulated device instead. The services are shared, so the fixture removes them
 * after each test.
 */
#include "engine/app/Driver.h"
#include "engine/app/Engine.h"
#include "engine/device/Battery.h"
#include "engine/device/DeviceProperties.h"
#include "engine/device/Network.h"
#include "engine/device/Wifi.h"
#include "platform/device/BatteryManager.h"
#include "platform/device/DeviceInfo.h"
#include "platform/device/DeviceSensor.h"
#include "platform/device/Reachability.h"
#include "platform/device/WifiManager.h"

#include <gtest/gtest.h>

namespace game {
namespace {

class DeviceFacts : public testing::Test {
protected:
    ~DeviceFacts() override {
        // Monitoring is switched off while the battery it reads from is still installed.
        BatteryManager::MonitoringEnabled(false);
        engine::DeviceServices::Terminate();
    }
};

TEST_F(DeviceFacts, BatteryIsReportedOnlyWhileMonitored) {
    struct GivenBattery final : engine::Battery {
        explicit GivenBattery(engine::BatteryReading given) : reading(given) {}
        engine::BatteryReading Read() override { return reading; }
        engine::BatteryReading reading;
    };
    const struct {
        engine::BatteryReading reading;
        BatteryStatus status;
        std::int32_t level;
    } cases[] = {
        {{2, 40}, BatteryStatus::Charging, 40},    {{3, 1}, BatteryStatus::DisCharging, 1},
        {{4, 80}, BatteryStatus::NotCharging, 80}, {{5, 100}, BatteryStatus::Full, 100},
        {{1, 50}, BatteryStatus::Unknown, 50},     {{}, BatteryStatus::Unknown, 0},
    };
    for (const auto& [reading, status, level] : cases) {
        engine::Battery::Set(std::make_unique<GivenBattery>(reading));
        // Switching off must clear the values of the previous case, so status and level are back
        // at their defaults although the new battery has a reading.
        BatteryManager::MonitoringEnabled(false);
        EXPECT_EQ(BatteryManager::GetStatus(), BatteryStatus::Unknown);
        EXPECT_EQ(BatteryManager::GetLevel(), 0);
        BatteryManager::MonitoringEnabled(true);
        EXPECT_EQ(BatteryManager::GetStatus(), status) << reading.status;
        EXPECT_EQ(BatteryManager::GetLevel(), level) << reading.status;
    }
}

TEST_F(DeviceFacts, ReportDisplayMetrics) {
    struct TallPhone final : engine::DeviceProperties {
        std::vector<float> GetDisplayMetrics() override { return metrics; }
        Value GetStaticField(const std::string&, const std::string&) override { return 28; }
        // The order is width, height, ydpi, xdpi: the vertical density comes before the horizontal
        // one. The two differ here so that swapping them would be noticed.
        std::vector<float> metrics{1080, 2400, 409.4f, 411};
    };
    auto owner = std::make_unique<TallPhone>();
    TallPhone& phone = *owner;
    engine::DeviceProperties::Set(std::move(owner));
    const DisplayMetrics metrics = DeviceInfo::GetDisplayMetrics();
    EXPECT_EQ(metrics.width, 1080);
    EXPECT_EQ(metrics.height, 2400);
    EXPECT_EQ(metrics.ydpi, 409.4f);
    EXPECT_EQ(metrics.xdpi, 411);
    EXPECT_EQ(DeviceInfo::GetAPILevel(), 28);
    // With three values left, the xdpi is missing, and the call must throw instead of returning
    // incomplete metrics.
    phone.metrics.pop_back();
    EXPECT_ANY_THROW(DeviceInfo::GetDisplayMetrics());
}

TEST_F(DeviceFacts, ReportNetworkStatus) {
    struct GivenWifi final : engine::Wifi {
        std::optional<std::int32_t> GetRssi() override { return rssi; }
        std::int32_t CalculateSignalLevel(std::int32_t strength, std::int32_t levels) override {
            // Only the signal strength is made up; the level is calculated as on the desktop.
            return CreateForDesktop()->CalculateSignalLevel(strength, levels);
        }
        std::optional<std::int32_t> rssi;
    };
    auto owner = std::make_unique<GivenWifi>();
    GivenWifi& wifi = *owner;
    engine::Wifi::Set(std::move(owner));
    // No strength at all, as without a connection, gives level 0 like a very weak signal. The
    // strongest signal here reaches level 4.
    const std::pair<std::optional<std::int32_t>, std::int32_t> cases[] = {{{}, 0}, {-120, 0}, {-77, 2}, {-30, 4}};
    for (const auto& [rssi, level] : cases) {
        wifi.rssi = rssi;
        EXPECT_EQ(WifiManager::GetLevel(), level);
    }

    struct Modem final : engine::Network {
        engine::InternetReachability GetReachability() override {
            return engine::InternetReachability::ViaCarrierDataNetwork;
        }
    };
    engine::Network::Set(std::make_unique<Modem>());
    EXPECT_EQ(Reachability::GetStatus(), ReachabilityStatus::ReachableViaWWAN);
}

TEST_F(DeviceFacts, ReportDeviceOrientation) {
    engine::Engine engine({});
    engine::Driver driver(engine);
    DeviceSensor::Initialize();
    DeviceSensor::StartTracking();
    driver.HoldDevice(engine::Quaternion::Euler({0, 30, 0}));
    // The sensor needs a frame to take over the new position, so one passes before each reading.
    driver.Frames(1);
    // Makes the current position the zero point. The matrix is then the identity, although the
    // device is turned by 30 degrees.
    DeviceSensor::InitAttitude();
    EXPECT_NEAR(DeviceSensor::GetAttitudeMatrix().m[0][0], 1, 1e-5);
    driver.HoldDevice(engine::Quaternion::Euler({0, 120, 0}));
    driver.Frames(1);
    // Relative to the zero point the device has turned by 120 - 30 = 90 degrees around the
    // vertical axis, which takes forward from z to x.
    const engine::Vector3 forward = DeviceSensor::GetAttitudeMatrix().MultiplyVector(engine::Vector3::Forward());
    EXPECT_NEAR(forward.x, 1, 1e-5);
    DeviceSensor::StopTracking();
    DeviceSensor::Terminate();
}

} // namespace
} // namespace game
