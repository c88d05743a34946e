#pragma once

#include <algorithm>
#include <cstdint>
#include <utility>
#include <vector>

namespace game {

// Modifies arrays by index, or by a condition that may itself modify the array.
class ArrayExtension {
public:
    template <class T>
    static void Add(std::vector<T>& array, T item) {
        array.push_back(std::move(item));
    }
    template <class T>
    static void Insert(std::vector<T>& array, std::int32_t index, T item) {
        array.insert(array.begin() + index, std::move(item));
    }
    template <class T>
    static void RemoveAt(std::vector<T>& array, std::int32_t index) {
        array.erase(array.begin() + index);
    }
    template <class T>
    static void RemoveRange(std::vector<T>& array, std::int32_t index, std::int32_t count) {
        array.erase(array.begin() + index, array.begin() + index + count);
    }
    // Like std::erase_if, but the condition may read the array and remove elements.
    template <class T, class Condition>
    static void RemoveIf(std::vector<T>& array, Condition condition) {
        for (const T& item : std::vector(array))
            if (std::ranges::find(array, item) != array.end() && condition(item))
                std::erase(array, item);
    }
    template <class T>
    static void Resize(std::vector<T>& array, std::int32_t size) {
        array.resize(size);
    }
};

} // namespace game
