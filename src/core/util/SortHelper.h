/*
 * Sorts arrays in place with an algorithm chosen by length, and searches sorted ones. The
 * comparison function returns a negative, zero or positive number, as CompareByAsc does, and must
 * be consistent, since the loops rely on it to end. BinarySearch needs an array already sorted by
 * the same order.
 */
#pragma once

#include <algorithm>
#include <cstdint>
#include <span>
#include <utility>

namespace game {

// Sorts with a three-way comparison function. The sort is stable for up to 100 elements, and deterministic for longer
// arrays.
class SortHelper {
public:
    template <class T, class Compare>
    static void Sort(std::span<T> array, Compare compare) {
        if (array.size() <= 100)
            InsertionSort(array, compare);
        else if (array.size() <= 1000)
            CombSort(array, compare);
        else
            QuickSort(array.data(), array.data() + array.size() - 1, compare);
    }

    template <class T, class Compare>
    static void InsertionSort(std::span<T> array, Compare compare) {
        for (std::size_t i = 1; i < array.size(); ++i) {
            T moved = std::move(array[i]);
            std::size_t place = i;
            // Stopping at an equal element keeps equal ones in their original order. The
            // comparison uses `moved`, as its old slot has been moved from.
            for (; place > 0 && compare(moved, array[place - 1]) < 0; --place)
                array[place] = std::move(array[place - 1]);
            array[place] = std::move(moved);
        }
    }

    template <class T, class Compare>
    static void CombSort(std::span<T> array, Compare compare) {
        Comb(array, compare, false);
    }
    // Like CombSort, but replaces a gap of 9 or 10 with 11, which leaves less work for the last passes.
    template <class T, class Compare>
    static void CombSort11(std::span<T> array, Compare compare) {
        Comb(array, compare, true);
    }

    // `high` is inclusive.
    template <class T, class Compare>
    static void QuickSort(T* low, T* high, Compare compare) {
        // Also ends the recursion for an empty part, where `high` lies below `low`.
        if (low >= high)
            return;
        // A copy, because the swaps below may move the element itself.
        const T pivot = low[(high - low) / 2];
        T *i = low, *j = high;
        while (true) {
            // Both scans stop at elements equal to the pivot. For 3, 1, 2 the pivot is 1: the 3
            // and the 1 are swapped, the scans cross, and 3, 2 remains to be sorted.
            while (i < high && compare(pivot, *i) > 0)
                ++i;
            while (j > low && compare(pivot, *j) < 0)
                --j;
            if (j < i)
                break;
            std::swap(*i++, *j--);
        }
        QuickSort(low, j, compare);
        QuickSort(i, high, compare);
    }

    // Returns the index of an element for which `compare(key, element)` is zero, or the complement (~) of the insertion
    // point if there is none.
    template <class T, class Key, class Compare>
    static std::int32_t BinarySearch(std::span<const T> array, const Key& key, Compare compare) {
        std::int32_t low = 0, high = static_cast<std::int32_t>(array.size()) - 1;
        while (low <= high) {
            const std::int32_t middle = low + (high - low) / 2;
            const int order = compare(key, array[middle]);
            if (order == 0)
                return middle;
            if (order < 0)
                high = middle - 1;
            else
                low = middle + 1;
        }
        // `low` is at least 0, so the complement is always negative and can't be mistaken for an
        // index. Searching 2, 4, 6 for 5 ends with `low` at 2 and returns -3.
        return ~low;
    }

    template <class Number>
    static int CompareByAsc(Number a, Number b) {
        // Unlike a subtraction, this can't overflow or wrap around for unsigned numbers.
        return (a > b) - (a < b);
    }
    template <class Number>
    static int CompareByDesc(Number a, Number b) {
        return CompareByAsc(b, a);
    }

private:
    template <class T, class Compare>
    static void Comb(std::span<T> array, Compare compare, bool eleven) {
        bool swapped = true;
        for (std::size_t gap = array.size(); gap > 1 || swapped;) {
            // The gap shrinks by a factor of 1.3, for example from 101 to 77, 59 and 45, and stays
            // at 1 until a pass swaps nothing.
            gap = std::max<std::size_t>(gap * 10 / 13, 1);
            if (eleven && (gap == 9 || gap == 10))
                gap = 11;
            swapped = false;
            // Swapping equal elements here would keep `swapped` true forever.
            for (std::size_t i = 0; i + gap < array.size(); ++i)
                if (compare(array[i], array[i + gap]) > 0) {
                    std::swap(array[i], array[i + gap]);
                    swapped = true;
                }
        }
    }
};

} // namespace game
