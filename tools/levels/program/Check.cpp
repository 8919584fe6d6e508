#include <cstdio>

#include "core/Error.h"
#include "tools/levels/maker/Proof.h"
#include "tools/levels/maker/Shelf.h"
#include "tools/levels/maker/Workers.h"
#include "tools/levels/program/Commands.h"

namespace levels {

bool check(const Order& order) {
    const std::map<int, LevelData> shipped = Shelf::shipped(order.folder, order.pack);
    const int count = order.to - order.from + 1;
    const std::vector<Answer> answers = inParallel(count, [&](int index) {
        const auto found = shipped.find(order.from + index);
        if (found == shipped.end()) throw core::Error("It is missing");
        prove(found->second);
        return "";
    });

    int won = 0;
    for (int num = order.from; const Answer& answer : answers) {
        if (answer.isError) std::printf("Level %d: %s\n", num, answer.text.c_str());
        won += !answer.isError;
        ++num;
    }
    std::printf("%d levels, %d won\n", count, won);
    return won == count;
}

}  // namespace levels
