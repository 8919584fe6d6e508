#include "engine/scene/Geometry.h"

namespace engine {

Matrix Matrix::inverse() const {
    constexpr double SMALLEST = 1e-12;
    double determinant = a * d - b * c;
    if (std::abs(determinant) < SMALLEST) determinant = determinant < 0 ? -SMALLEST : SMALLEST;
    return {d / determinant,
            -b / determinant,
            -c / determinant,
            a / determinant,
            (c * ty - d * tx) / determinant,
            (b * tx - a * ty) / determinant};
}

}  // namespace engine
