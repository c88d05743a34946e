#pragma once

#include <algorithm>
#include <cstdint>
#include <vector>

namespace game {

// Changes arrays by their index.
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
    template <class T>
    static void Resize(std::vector<T>& array, std::int32_t size) {
        array.resize(size);
    }
};

} // namespace game
