#pragma once

namespace Quorvane::KVT {

class Game;

class Sales {
public:
    int getUnitPrice(const Game& game) const;
};

}  // namespace Quorvane::KVT
