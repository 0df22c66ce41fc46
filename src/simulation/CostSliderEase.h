#pragma once

namespace Quorvane::KVT {

// The price curve of budget sliders: runs from b to b + c while t runs from 0 to d, slowly at first.
constexpr double costSliderEase(double t, double b, double c, double d) {
    const double u = t / d;
    return b + c * (u * u * (2 + u * (-3.5 + u * (3 - 0.5 * u))));
}

}  // namespace Quorvane::KVT
