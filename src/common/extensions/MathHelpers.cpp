/*
 * Computes a median and two limits on 2D points, which share a direction helper that yields zero
 * for a vector of almost no length instead of dividing by it.
 */
#include "common/extensions/MathHelpers.h"

#include <algorithm>

namespace Quorvane::Common::MathHelpers {

using engine::Vec2;

static Vec2 directionOf(Vec2 way) {
    const float length = way.length();
    return length > 0.00001f ? way / length : Vec2();
}

// Sorts its own copy, so the caller's order stays. {4, 1, 3, 2} gives (2 + 3) / 2 = 2.5; an empty
// list makes at() throw.
float MedianSlow(std::vector<float> numbers) {
    std::ranges::sort(numbers);
    const std::size_t middle = numbers.size() / 2;
    return numbers.size() % 2 ? numbers.at(middle) : (numbers.at(middle - 1) + numbers.at(middle)) * 0.5f;
}

Vec2 GetConstrainedPosition(Vec2 midPoint, Vec2 endPoint, float maxDistance) {
    const Vec2 way = endPoint - midPoint;
    return way.length() <= maxDistance ? endPoint : midPoint + directionOf(way) * maxDistance;
}

// Projects the point onto the line and cuts off at the ends. If a and b coincide, the distance is
// 0 and a is returned.
Vec2 ClosestPointOnLine(Vec2 a, Vec2 b, Vec2 point) {
    const Vec2 direction = directionOf(b - a), way = point - a;
    const float distance = direction.x * way.x + direction.y * way.y;
    if (distance <= 0) return a;
    return distance >= (b - a).length() ? b : a + direction * distance;
}

}  // namespace Quorvane::Common::MathHelpers
