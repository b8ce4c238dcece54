/*
 * Answers where an item begins and which item covers a place, without adding up all lengths.
 * LengthSums keeps partial sums in a binary indexed tree, so a change or a question touches only a
 * few entries. ItemSizes holds the sizes themselves and one such tree for each axis, which it
 * rebuilds on the first question after items were assigned, inserted or removed.
 */
#include "engine/lists/ItemSizes.h"

#include <bit>

namespace engine {

void LengthSums::rebuild(std::vector<double> lengths) {
    _lengths = std::move(lengths);
    _sums.assign(1, 0);
    _sums.insert(_sums.end(), _lengths.begin(), _lengths.end());
    // Each entry hands its finished sum to the next one that includes it, so one pass is enough:
    // lengths 10, 20, 30, 40 give 10, 30, 30, 100 from entry 1 on.
    for (std::size_t i = 1; i < _sums.size(); ++i)
        if (const std::size_t next = i + (i & -i); next < _sums.size())
            _sums[next] += _sums[i];
    findLargest();
}

void LengthSums::findLargest() {
    _largest = _lengths.empty() ? 0 : *std::ranges::max_element(_lengths);
    _largestCount = static_cast<std::size_t>(std::ranges::count(_lengths, _largest));
}

void LengthSums::set(std::size_t index, double length) {
    const double old = std::exchange(_lengths[index], length);
    const double change = length - old;
    // Going on would also count an unchanged largest length twice.
    if (change == 0)
        return;
    for (std::size_t i = index + 1; i < _sums.size(); i += i & -i)
        _sums[i] += change;
    if (length >= _largest) {
        _largestCount = length > _largest ? 1 : _largestCount + 1;
        _largest = length;
    } else if (old == _largest && --_largestCount == 0) {
        findLargest();
    }
}

double LengthSums::before(std::size_t index) const {
    double sum = 0;
    // Clearing the lowest set bit jumps to the stretch before: for index 3 above, entries 3 and 2
    // give 30 + 30 = 60.
    for (std::size_t i = std::min(index, _lengths.size()); i > 0; i &= i - 1)
        sum += _sums[i];
    return sum;
}

// Skips stretches of halving size as long as they end at or before the place. With the lengths
// above and a gap of 5, place 35 skips only the first item (15) and gives index 1, whose gap
// begins there. An empty row gives 0.
std::size_t LengthSums::indexAt(double place, double gap) const {
    std::size_t index = 0;
    for (std::size_t step = std::bit_floor(_lengths.size()); step > 0; step /= 2) {
        const std::size_t next = index + step;
        if (next >= _sums.size())
            continue;
        const double length = _sums[next] + gap * static_cast<double>(step);
        if (length > place)
            continue;
        place -= length;
        index = next;
    }
    return _lengths.empty() ? 0 : std::min(index, _lengths.size() - 1);
}

void ItemSizes::assign(int count, Point typical) {
    _typical = typical;
    _sizes.assign(static_cast<std::size_t>(count), typical);
    _outdated = true;
}

void ItemSizes::assign(std::vector<Point> sizes) {
    _sizes = std::move(sizes);
    _outdated = true;
}

void ItemSizes::insert(int index) {
    _sizes.insert(_sizes.begin() + index, _typical);
    _outdated = true;
}

void ItemSizes::remove(int index) {
    _sizes.erase(_sizes.begin() + index);
    _outdated = true;
}

void ItemSizes::set(int index, Point size) {
    const auto place = static_cast<std::size_t>(index);
    _sizes[place] = size;
    // The coming rebuild reads the new size anyway; current sums are corrected in place.
    if (_outdated)
        return;
    _widths.set(place, size.x);
    _heights.set(place, size.y);
}

const LengthSums& ItemSizes::widths() const {
    update();
    return _widths;
}

const LengthSums& ItemSizes::heights() const {
    update();
    return _heights;
}

void ItemSizes::update() const {
    if (!_outdated)
        return;
    _outdated = false;
    std::vector<double> widths, heights;
    widths.reserve(_sizes.size());
    heights.reserve(_sizes.size());
    for (const Point& size : _sizes) {
        widths.push_back(size.x);
        heights.push_back(size.y);
    }
    _widths.rebuild(std::move(widths));
    _heights.rebuild(std::move(heights));
}

}
