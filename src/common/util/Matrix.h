/*
 * Offers two grids addressed by column and row. Matrix keeps its cells in one sequence and has a
 * fixed size; BoolMatrix keeps a list of rows and reflects its members, so that records can hold
 * it. Both check each access: Matrix computes and tests the index itself, BoolMatrix relies on
 * at().
 */
#pragma once

#include <deque>
#include <stdexcept>
#include <string>
#include <vector>

#include "common/extensions/CommonExtensions.h"
#include "engine/data/Reflect.h"

namespace Quorvane::Common {

// A grid of anything, walked row by row. Places outside of it throw std::out_of_range.
template <class T>
class Matrix {
public:
    Matrix(int sizeX, int sizeY)
        : SizeX(sizeX), SizeY(sizeY), cells_(std::size_t(sizeX) * std::size_t(sizeY)) {}

    // Being const, they can't drift from the length of cells_; it also means that a matrix can be
    // copied but not assigned.
    const int SizeX, SizeY;

    T& operator()(int x, int y) { return cells_[IndexOf(x, y)]; }
    const T& operator()(int x, int y) const { return cells_[IndexOf(x, y)]; }
    auto begin() const { return cells_.begin(); }
    auto end() const { return cells_.end(); }

    std::string ToString() const {  // "([1,2,][3,4,])"
        std::string text = "(";
        for (int y = 0; y < SizeY; ++y) {
            text += '[';
            for (int x = 0; x < SizeX; ++x) text += TextOf((*this)(x, y)) + ',';
            text += ']';
        }
        return text + ')';
    }

private:
    static std::string TextOf(const T& cell) {
        // Applies only to types that can be dereferenced, such as pointers and optionals; an empty
        // one has no value to print.
        if constexpr (requires { *cell; })
            if (!cell) return "null";
        return CommonExtensions::TextOf(cell);
    }
    std::size_t IndexOf(int x, int y) const {
        // Both coordinates are tested because a wrong x can still give a valid index: with 3
        // columns, (3, 0) would reach the cell of (0, 1).
        if (x < 0 || x >= SizeX || y < 0 || y >= SizeY) throw std::out_of_range("no such cell in the matrix");
        return std::size_t(y) * std::size_t(SizeX) + std::size_t(x);
    }

    std::deque<T> cells_;  // since std::vector<bool> has no references
};

// A row of flags, and a grid of them that records can hold.
struct SerializableBoolList {
    std::vector<bool> list;
    REFLECT(SerializableBoolList, list);
};

class BoolMatrix {
public:
    BoolMatrix() = default;
    BoolMatrix(int sizeX, int sizeY, bool defaultValue)
        : matrix_(std::size_t(sizeY), {std::vector<bool>(std::size_t(sizeX), defaultValue)}),
          sizeX_(sizeX),
          sizeY_(sizeY) {}
    REFLECT(BoolMatrix, matrix_, sizeX_, sizeY_);

    int SizeX() const { return sizeX_; }
    int SizeY() const { return sizeY_; }
    // The row is looked up first: Get(2, 0) reads the third flag of the first row.
    bool Get(int x, int y) const { return matrix_.at(std::size_t(y)).list.at(std::size_t(x)); }
    void Set(int x, int y, bool flag) { matrix_.at(std::size_t(y)).list.at(std::size_t(x)) = flag; }

private:
    std::vector<SerializableBoolList> matrix_;
    int sizeX_ = 1, sizeY_ = 1;
};

}  // namespace Quorvane::Common
