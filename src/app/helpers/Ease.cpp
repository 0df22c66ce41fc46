/*
 * Computes easing curves from a few formulas. The private functions take the power or the
 * overshoot as a second argument; the get functions bind that argument into a Curve, and the named
 * curves fix it. The in-out forms squeeze two halves into one duration, and the bounces all derive
 * from getBounceOut.
 */
#include "app/helpers/Ease.h"

#include <cmath>
#include <numbers>

namespace Quorvane::KVT::Ease {
namespace {

constexpr double pi = std::numbers::pi;
constexpr double overshoot = 1.7;

double powIn(double t, double pow) { return std::pow(t, pow); }
double powOut(double t, double pow) { return 1 - std::pow(1 - t, pow); }
double powInOut(double t, double pow) {
    const double u = 2 * t;
    return u < 1 ? 0.5 * std::pow(u, pow) : 1 - 0.5 * std::abs(std::pow(2 - u, pow));
}

// Negative at first: with an amount of 1.7 it dips to about -0.1 near t = 0.42 before it rises to
// 1.
double backIn(double t, double amount) { return t * t * ((amount + 1) * t - amount); }
double backOut(double t, double amount) {
    const double u = t - 1;
    return u * u * ((amount + 1) * u + amount) + 1;
}
double backInOut(double t, double amount) {
    // Each half is drawn at half height, which would halve the overshoot too; the factor 1.525
    // makes up for it and keeps it near 0.1 for an amount of 1.7.
    const double a = amount * 1.525, u = 2 * t, v = u - 2;
    return u < 1 ? 0.5 * u * u * ((a + 1) * u - a) : 0.5 * (v * v * ((a + 1) * v + a) + 2);
}

}  // namespace

Curve getPowIn(double pow) {
    return [pow](double t) { return powIn(t, pow); };
}
Curve getPowOut(double pow) {
    return [pow](double t) { return powOut(t, pow); };
}
Curve getPowInOut(double pow) {
    return [pow](double t) { return powInOut(t, pow); };
}
Curve getBackIn(double amount) {
    return [amount](double t) { return backIn(t, amount); };
}
Curve getBackOut(double amount) {
    return [amount](double t) { return backOut(t, amount); };
}
Curve getBackInOut(double amount) {
    return [amount](double t) { return backInOut(t, amount); };
}

double getBounceOut(double t) {
    // A parabola with its lowest point at middle / 2.75. As 7.5625 is 2.75 squared, neighbouring
    // hops meet at exactly 1: at t = 1 / 2.75 the first gives 1 and the second 0.25 + 0.75.
    const auto hop = [t](double middle, double height) {
        const double u = t - middle / 2.75;
        return 7.5625 * u * u + height;
    };
    if (t < 1 / 2.75) return hop(0, 0);
    if (t < 2 / 2.75) return hop(1.5, 0.75);
    if (t < 2.5 / 2.75) return hop(2.25, 0.9375);
    return hop(2.625, 0.984375);
}

double quadIn(double t) { return t * t; }
double quadOut(double t) { return powOut(t, 2); }
double quadInOut(double t) { return powInOut(t, 2); }
// The second argument selects the private overload, so this is no recursion.
double backIn(double t) { return backIn(t, overshoot); }
double backOut(double t) { return backOut(t, overshoot); }
double backInOut(double t) { return backInOut(t, overshoot); }
double sineIn(double t) { return 1 - std::cos(t * pi / 2); }
double sineOut(double t) { return std::sin(t * pi / 2); }
double sineInOut(double t) { return -0.5 * (std::cos(pi * t) - 1); }
// The out curve turned round in both time and distance: at 0.5 that one gives 0.765625, this one
// 0.234375.
double bounceIn(double t) { return 1 - getBounceOut(1 - t); }
double bounceOut(double t) { return getBounceOut(t); }
double bounceInOut(double t) { return t < 0.5 ? 0.5 * bounceIn(2 * t) : 0.5 * getBounceOut(2 * t - 1) + 0.5; }

}  // namespace Quorvane::KVT::Ease
