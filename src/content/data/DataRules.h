#pragma once

namespace Quorvane::KVT {

class DataCheck;
struct MissionItems;
struct Names;
struct PlatformItems;
struct ResearchItems;
class Topics;
struct TrainingItems;

// What the game's rules need to find in each data file.
void checkData(const ResearchItems& research, DataCheck& check);
void checkData(const TrainingItems& training, DataCheck& check);
void checkData(const PlatformItems& platforms, DataCheck& check);
void checkData(const Topics& topics, DataCheck& check);
void checkData(const MissionItems& missions, DataCheck& check);
void checkData(const Names& names, DataCheck& check);

}  // namespace Quorvane::KVT
