/*
 * Plain value types for positions, areas, edge distances and mappings between coordinate spaces.
 * An object's area starts as a Rectangle in its own space, and Matrix::boundsOf turns it into the
 * upright extent in another; then chains mappings, and inverted leads points back. The operations
 * change nothing in place but return new values, and y grows downwards, so bottom() is the larger
 * y.
 */
#pragma once

#include <algorithm>
#include <cmath>
#include <numbers>

namespace engine {

struct Point {
    double x = 0;
    double y = 0;
    bool operator==(const Point&) const = default;
};

struct Rectangle {
    double x = 0;
    double y = 0;
    double width = 0;
    double height = 0;

    double right() const { return x + width; }
    double bottom() const { return y + height; }
    Point center() const { return {x + width / 2, y + height / 2}; }
    bool isEmpty() const { return width <= 0 || height <= 0; }
    // The left and top edges belong to the area, the right and bottom ones do not, so of two areas
    // side by side only one holds a point on their common edge. {0, 0, 10, 10} holds (0, 5) but
    // not (10, 5).
    bool contains(Point point) const { return point.x >= x && point.y >= y && point.x < right() && point.y < bottom(); }
    bool operator==(const Rectangle&) const = default;

    Rectangle intersection(const Rectangle& other) const {
        const double left = std::max(x, other.x);
        const double top = std::max(y, other.y);
        // Without the lower limit of 0, areas apart would give a negative size: 0 to 10 and 20 to
        // 30 give left 20 and a width of 0, not -10.
        return {left, top, std::max(0.0, std::min(right(), other.right()) - left),
                std::max(0.0, std::min(bottom(), other.bottom()) - top)};
    }
    /// The smallest rectangle around both.
    Rectangle united(const Rectangle& other) const {
        const double left = std::min(x, other.x);
        const double top = std::min(y, other.y);
        // An empty rectangle still counts with its position: {0, 0, 0, 0} and {50, 50, 10, 10}
        // give {0, 0, 60, 60}.
        return {left, top, std::max(right(), other.right()) - left, std::max(bottom(), other.bottom()) - top};
    }
};

/// Distances from the four edges of a control to its content.
struct Padding {
    double top = 0;
    double right = 0;
    double bottom = 0;
    double left = 0;
    static Padding all(double value) { return {value, value, value, value}; }
    double horizontal() const { return left + right; }
    double vertical() const { return top + bottom; }
    bool operator==(const Padding&) const = default;
};

/// Maps one coordinate space to another: x' = a x + c y + tx, y' = b x + d y + ty.
struct Matrix {
    double a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;

    Point apply(Point point) const { return {a * point.x + c * point.y + tx, b * point.x + d * point.y + ty}; }

    /// This mapping first, then `outer`.
    Matrix then(const Matrix& outer) const {
        // The order matters: doubling and then moving by 10 takes x = 3 to 16, the other way round
        // to 26.
        return {outer.a * a + outer.c * b,
                outer.b * a + outer.d * b,
                outer.a * c + outer.c * d,
                outer.b * c + outer.d * d,
                outer.a * tx + outer.c * ty + outer.tx,
                outer.b * tx + outer.d * ty + outer.ty};
    }

    /// The way back; a mapping that flattens everything has none and gives the identity.
    Matrix inverted() const {
        const double determinant = a * d - b * c;
        if (determinant == 0)
            return {};
        return {d / determinant,
                -b / determinant,
                -c / determinant,
                a / determinant,
                (c * ty - d * tx) / determinant,
                (b * tx - a * ty) / determinant};
    }

    /// The smallest upright rectangle around the mapped one.
    Rectangle boundsOf(const Rectangle& area) const {
        // All four corners are needed, as a turn can make any of them the outermost. A quarter
        // turn with b = 1, c = -1 and a = d = 0 takes {0, 0, 4, 2} to {-2, 0, 2, 4}.
        const Point corners[] = {apply({area.x, area.y}), apply({area.right(), area.y}), apply({area.x, area.bottom()}),
                                 apply({area.right(), area.bottom()})};
        const auto [left, right] = std::minmax({corners[0].x, corners[1].x, corners[2].x, corners[3].x});
        const auto [top, bottom] = std::minmax({corners[0].y, corners[1].y, corners[2].y, corners[3].y});
        return {left, top, right - left, bottom - top};
    }
    bool operator==(const Matrix&) const = default;
};

constexpr double radians(double degrees) {
    return degrees * std::numbers::pi / 180;
}

}
