#pragma once

#include "engine/display/Geometry.h"

#include <vector>

namespace engine {

/// Lengths in a row. Sums and places are found among ten thousand as fast as among ten.
class LengthSums {
public:
    void rebuild(std::vector<double> lengths);
    void set(std::size_t index, double length);
    /// Length of all items before this one.
    double before(std::size_t index) const;
    /// The item that covers a place when each is followed by a gap; past the ends, the first or the last.
    std::size_t indexAt(double place, double gap) const;
    double largest() const { return _largest; }

private:
    void findLargest();

    /// Entry i holds the sum of the i & -i lengths that end with the i-th, counted from 1.
    std::vector<double> _sums{0};
    std::vector<double> _lengths;
    double _largest = 0;
    /// How many are that long: when the last of them shrinks, the next largest has to be found.
    std::size_t _largestCount = 0;
};

/// What a layout knows of the items it places. Those that were never built count as typical.
class ItemSizes {
public:
    void assign(int count, Point typical);
    void assign(std::vector<Point> sizes);
    void insert(int index);
    void remove(int index);
    void set(int index, Point size);

    int count() const { return static_cast<int>(_sizes.size()); }
    Point get(int index) const { return _sizes[static_cast<std::size_t>(index)]; }
    /// The largest width and the largest height there is.
    Point largest() const { return {widths().largest(), heights().largest()}; }
    const LengthSums& widths() const;
    const LengthSums& heights() const;

private:
    void update() const;

    std::vector<Point> _sizes;
    Point _typical;
    mutable LengthSums _widths;
    mutable LengthSums _heights;
    /// Sums are made when they are asked for, so that a thousand changes in a row cost one.
    mutable bool _outdated = false;
};

}
