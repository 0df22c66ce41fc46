#pragma once

#include <functional>

// Easing curves: each maps the elapsed fraction of a duration to the fraction of the distance.
namespace Quorvane::KVT::Ease {

using Curve = std::function<double(double)>;

inline double linear(double t) { return t; }
inline double none(double t) { return t; }

Curve getPowIn(double pow);
Curve getPowOut(double pow);
Curve getPowInOut(double pow);
// These overshoot their ends a little.
Curve getBackIn(double amount);
Curve getBackOut(double amount);
Curve getBackInOut(double amount);
double getBounceOut(double t);

double quadIn(double t);
double quadOut(double t);
double quadInOut(double t);
double backIn(double t);
double backOut(double t);
double backInOut(double t);
double sineIn(double t);
double sineOut(double t);
double sineInOut(double t);
double bounceIn(double t);
double bounceOut(double t);
double bounceInOut(double t);

}  // namespace Quorvane::KVT::Ease
