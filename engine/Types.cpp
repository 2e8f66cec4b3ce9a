#include "engine/Types.h"

#include <limits>

namespace engine {

Transform Transform::inverted() const {
    const double area = double(a) * d - double(b) * c;
    // Scaled to nothing: every point is far outside, so that no touch hits it.
    constexpr float far = std::numeric_limits<float>::infinity();
    if (area == 0) return {0, 0, 0, 0, far, far};
    return {float(d / area),
            float(-b / area),
            float(-c / area),
            float(a / area),
            float((double(c) * ty - double(d) * tx) / area),
            float((double(b) * tx - double(a) * ty) / area)};
}

}
