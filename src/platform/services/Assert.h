#pragma once

#include <string_view>
#include <typeinfo>

namespace game {

// Documents assumptions in the code. They aren't checked at runtime; tests do that.
class Assert {
    using Message = std::string_view;

public:
    static void IsTrue(bool /*condition*/, Message = {}) {}
    static void IsFalse(bool /*condition*/, Message = {}) {}
    static void IsNull(const void* /*value*/, Message = {}) {}
    static void IsNotNull(const void* /*value*/, Message = {}) {}
    static void AreSame(const void* /*expected*/, const void* /*actual*/, Message = {}) {}
    static void AreNotSame(const void* /*notExpected*/, const void* /*actual*/, Message = {}) {}
    template <class Value>
    static void AreEqual(const Value& /*expected*/, const Value& /*actual*/, Message = {}) {}
    template <class Value>
    static void AreNotEqual(const Value& /*notExpected*/, const Value& /*actual*/, Message = {}) {}
    static void IsInstanceOfType(const void* /*value*/, const std::type_info& /*expectedType*/, Message = {}) {}
    static void IsNotInstanceOfType(const void* /*value*/, const std::type_info& /*wrongType*/, Message = {}) {}
    static void Fail(Message = {}) {}
    static void Failed(std::string_view /*assertName*/, Message) {}
};

} // namespace game
