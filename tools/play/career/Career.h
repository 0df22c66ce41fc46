#pragma once

#include <any>
#include <functional>
#include <memory>
#include <string>

#include "engine/host/Host.h"
#include "play/career/Strategy.h"

namespace Quorvane::KVT {

struct Notification;

// What the game shows waits here until the strategy has dealt with it. The rules behind the screens carry its
// decisions out.
class Desk {
public:
    explicit Desk(std::shared_ptr<Strategy> strategy) : strategy_(std::move(strategy)) {}

    void bind(engine::Services& services);
    void work();  // once a frame
    bool isGameOver() const { return isGameOver_; }

private:
    using Message = std::shared_ptr<Notification>;
    struct Panels;

    void closeDialog();
    void answerScreen();
    void foundCompany();
    void startDevelopment();
    void startStage(const std::any& parameter);
    void release();
    void hire();
    void bookBooth();
    void readMail();
    void lookAround();

    const std::shared_ptr<Strategy> strategy_;
    std::shared_ptr<Panels> panels_;
    bool isGameOver_ = false;
    int frame_ = 0;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<UI> ui_;
};

// A company that lives without a window, through the game's own code.
class Career {
public:
    // A new company, from its first day on. The host needs stepped time: all frames are equally long.
    Career(engine::Host& host, const Style& style, std::uint32_t seed);
    // The company of a saved text. Equal texts and seeds give equal careers.
    Career(engine::Host& host, const Style& style, std::uint32_t seed, const std::string& save);

    ~Career();  // drops what still moves, which belongs to the whole program

    void play(double weeks);  // or until the company is bankrupt
    void playUntil(const std::function<bool()>& condition);
    bool isBankrupt() const;
    Company& company() const;
    std::string save() const;
    std::string ledger(int weeks);  // plays on and writes a line a week

private:
    void start(std::uint32_t seed);
    std::string describe() const;  // where it hangs

    engine::Host& host_;
    Desk desk_;
    engine::Inject<GameManager> gameManager_;
};

}  // namespace Quorvane::KVT
