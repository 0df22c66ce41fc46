/*
 * Holds three header texts as compile-time constants, each in its own struct under the same member
 * name, Template. The placeholders are plain text, and some occur several times in one skeleton,
 * so a tool has to replace each occurrence. Lines end in \r\n on every platform.
 */
#pragma once

#include <string_view>

// Skeletons of new classes, for tools that write code. {Namespace}, {Classname} and {Eventname} are to be
// replaced.
namespace Quorvane::Common {

// No value is tied to its struct here, so a new kind of skeleton needs an entry in both places.
enum class CodeGeneratorTemplateType { GameEvent, GameState, UIPanel };

// The only skeleton with {Eventname}, which must become an enumerator of Quorvane::KVT::EventType
// because the generated override returns it.
struct CodeGeneratorTemplateGameEvent {
    static constexpr std::string_view Template =
        "#pragma once\r\n"
        "\r\n"
        "#include \"app/GameEvents.h\"\r\n"
        "\r\n"
        "namespace {Namespace} {\r\n"
        "\r\n"
        "class {Classname} final : public Quorvane::KVT::AbstractEvent {\r\n"
        "public:\r\n"
        "  Quorvane::KVT::EventType EventType() const override { return "
        "Quorvane::KVT::EventType::{Eventname}; }\r\n"
        "};\r\n"
        "\r\n"
        "}  // namespace {Namespace}\r\n";
};

// {Classname} stands for the class, its constructor and the text of the state name, so all three
// change together.
struct CodeGeneratorTemplateGameState {
    static constexpr std::string_view Template =
        "#pragma once\r\n"
        "\r\n"
        "#include \"common/fsm/AbstractFSMState.h\"\r\n"
        "\r\n"
        "namespace {Namespace} {\r\n"
        "\r\n"
        "class {Classname} final : public Quorvane::Common::AbstractFSMState {\r\n"
        "public:\r\n"
        "  static constexpr std::string_view staticStateName = \"{Classname}\";\r\n"
        "\r\n"
        "  {Classname}() : AbstractFSMState(staticStateName) {}\r\n"
        "\r\n"
        "protected:\r\n"
        "  void OnInitialize() override {}\r\n"
        "  void OnEnter(const std::any& /*onEnterParams*/) override {}\r\n"
        "  void OnUpdate() override { AbstractFSMState::OnUpdate(); }\r\n"
        "  void OnLeave() override {}\r\n"
        "};\r\n"
        "\r\n"
        "}  // namespace {Namespace}\r\n";
};

// Both hooks call the base class, and OnEnter passes its parameters on; code added to a generated
// panel should keep these calls.
struct CodeGeneratorTemplateUIPanel {
    static constexpr std::string_view Template =
        "#pragma once\r\n"
        "\r\n"
        "#include \"common/panels/AbstractUIPanel.h\"\r\n"
        "\r\n"
        "namespace {Namespace} {\r\n"
        "\r\n"
        "class {Classname} final : public Quorvane::Common::AbstractUIPanel {\r\n"
        "protected:\r\n"
        "  void OnEnter(const std::any& onEnterParams) override { AbstractUIPanel::OnEnter(onEnterParams); "
        "}\r\n"
        "  void OnLeave() override { AbstractUIPanel::OnLeave(); }\r\n"
        "};\r\n"
        "\r\n"
        "}  // namespace {Namespace}\r\n";
};

}  // namespace Quorvane::Common
