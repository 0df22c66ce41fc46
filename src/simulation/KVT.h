/*
 * Lets callers announce named moments along with a sender and data, through one template that
 * hands just the key to a private method. Sender and data are dropped there, so nothing but the
 * key can reach the log. A public flag is the state shared between calls: the first report uses it
 * up, and the later ones stay silent unless somebody sets it again.
 */
#pragma once

#include <string_view>

#include "common/logging/Logger.h"

namespace Quorvane::KVT {

// A hook for the company's milestones, by name. It has no listeners yet; one can be added without changing
// the callers.
class KVT {
public:
    struct eventKeys {
        struct gameplay {
            static constexpr std::string_view beforeGameReview = "gameplay.beforeGameReview",
                                              afterGameReview = "gameplay.afterGameReview",
                                              beforeReleaseGame = "gameplay.beforeReleaseGame",
                                              afterReleaseGame = "gameplay.afterReleaseGame",
                                              salesCalculated = "gameplay.salesCalculated",
                                              weekProceeded = "gameplay.weekProceeded",
                                              researchStarted = "gameplay.researchStarted",
                                              researchCompleted = "gameplay.researchCompleted",
                                              engineStarted = "gameplay.engineStarted",
                                              engineFinished = "gameplay.engineFinished",
                                              featureFinished = "gameplay.featureFinished",
                                              gameDefinitionCanceled = "gameplay.gameDefinitionCanceled",
                                              contractStarted = "gameplay.contractStarted",
                                              contractFinished = "gameplay.contractFinished",
                                              trainingFinished = "gameplay.trainingFinished",
                                              staffApplicantsGenerated = "gameplay.staffApplicantsGenerated",
                                              staffHired = "gameplay.staffHired",
                                              staffFired = "gameplay.staffFired";
        };
        struct saves {
            static constexpr std::string_view newGame = "saves.newGame", saving = "saves.saving",
                                              loading = "saves.loading", loaded = "saves.loaded";
        };
        struct ui {
            static constexpr std::string_view beforeShowingNotification = "ui.beforeShowingNotification",
                                              contextMenuShowing = "ui.contextMenuShowing",
                                              dialogOpen = "ui.dialogOpen", dialogClose = "ui.dialogClose";
        };
    };

    // Belongs to the instance, not to a key: after "saves.saving" has been logged, "saves.loaded"
    // on the same object logs nothing.
    bool showErrorFireOnce = true;

    // Takes data of any number and type by const reference. The caller still evaluates these
    // arguments, so costly ones cost time although they go unused.
    template <class Sender, class... Data>
    void fire(const Sender&, std::string_view key, const Data&...) {
        report(key);
    }

private:
    // Not a template, so the logging code exists once instead of once per combination of argument
    // types.
    void report(std::string_view key);

    static inline const Common::Logger log_{"Quorvane.KVT.KVT"};
};

}  // namespace Quorvane::KVT
