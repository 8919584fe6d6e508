#pragma once
#include <algorithm>
#include <cmath>
#include <limits>
#include <numbers>

/// Places are real numbers in stage units; y grows downwards, a positive turn is clockwise on the screen.
namespace engine {

struct Point {
    double x = 0, y = 0;

    friend Point operator+(Point a, Point b) { return {a.x + b.x, a.y + b.y}; }
    friend Point operator-(Point a, Point b) { return {a.x - b.x, a.y - b.y}; }
    friend Point operator*(Point a, double factor) { return {a.x * factor, a.y * factor}; }
    bool operator==(const Point&) const = default;
    double length() const { return std::hypot(x, y); }
};

struct Rectangle {
    double x = 0, y = 0, width = 0, height = 0;

    double right() const { return x + width; }
    double bottom() const { return y + height; }
    bool contains(Point point) const {
        return point.x >= x && point.y >= y && point.x < right() && point.y < bottom();
    }
    Rectangle clippedTo(const Rectangle& other) const {
        const double left = std::max(x, other.x), top = std::max(y, other.y);
        return {left, top, std::max(0.0, std::min(right(), other.right()) - left),
                std::max(0.0, std::min(bottom(), other.bottom()) - top)};
    }
    bool operator==(const Rectangle&) const = default;
};

struct Turn {
    double sine, cosine;
};

/// Sine and cosine of an angle to nine digits, exact at quarter turns. Thousands of pictures turn in every
/// frame, and the library takes four times as long.
inline Turn turnBy(double radians) {
    constexpr double QUARTER = std::numbers::pi / 2;
    // Adding and taking away so much leaves the nearest whole number of quarters.
    constexpr double ROUNDER = 6755399441055744.0;
    const double quarters = (radians / QUARTER + ROUNDER) - ROUNDER;
    if (!(std::abs(quarters) < 1e6)) return {std::sin(radians), std::cos(radians)};
    const double x = radians - quarters * QUARTER, xx = x * x;
    const double sine = x * (1 + xx * (-1. / 6 + xx * (1. / 120 + xx * (-1. / 5040 + xx / 362880))));
    const double cosine =
        1 + xx * (-1. / 2 + xx * (1. / 24 + xx * (-1. / 720 + xx * (1. / 40320 - xx / 3628800))));
    const int quarter = static_cast<int>(quarters) & 3;
    const double first = quarter & 1 ? cosine : sine, second = quarter & 1 ? sine : cosine;
    return {quarter & 2 ? -first : first, (quarter + 1) & 2 ? -second : second};
}

/// x' = a·x + c·y + tx, y' = b·x + d·y + ty
struct Matrix {
    double a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;

    Point apply(Point p) const { return {a * p.x + c * p.y + tx, b * p.x + d * p.y + ty}; }

    /// First `inner`, then this.
    Matrix operator*(const Matrix& inner) const {
        return {a * inner.a + c * inner.b,        b * inner.a + d * inner.b,
                a * inner.c + c * inner.d,        b * inner.c + d * inner.d,
                a * inner.tx + c * inner.ty + tx, b * inner.tx + d * inner.ty + ty};
    }

    /// Whether nothing is left of an area, as at a scale of 0.
    bool isFlat() const { return a * d == b * c; }

    /// Of a matrix that flattens everything (a scale of 0) the nearest that doesn't: no point is lost to
    /// infinity.
    Matrix inverse() const;

    bool operator==(const Matrix&) const = default;
};

/// Grows to hold points and rectangles; an empty one answers with a rectangle of no size.
class Bounds {
public:
    void add(Point point) {
        _left = std::min(_left, point.x);
        _top = std::min(_top, point.y);
        _right = std::max(_right, point.x);
        _bottom = std::max(_bottom, point.y);
    }
    void add(const Rectangle& box, const Matrix& matrix) {
        add(matrix.apply({box.x, box.y}));
        add(matrix.apply({box.right(), box.y}));
        add(matrix.apply({box.x, box.bottom()}));
        add(matrix.apply({box.right(), box.bottom()}));
    }
    void add(const Bounds& other) {
        if (other.isEmpty()) return;
        add(Point{other._left, other._top});
        add(Point{other._right, other._bottom});
    }
    bool isEmpty() const { return _left > _right; }
    Rectangle rectangle() const {
        return isEmpty() ? Rectangle{} : Rectangle{_left, _top, _right - _left, _bottom - _top};
    }

private:
    static constexpr double FAR = std::numeric_limits<double>::infinity();
    double _left = FAR, _top = FAR, _right = -FAR, _bottom = -FAR;
};

}  // namespace engine
