#include <cstdio>

int main() {
    std::puts("Ludmora");
    return 0;
}
