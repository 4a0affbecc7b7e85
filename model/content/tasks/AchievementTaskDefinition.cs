namespace Corvel.Model.Ged;

/// <summary>An achievement: its stages, from the first goal to the last.</summary>
public sealed class AchievementTaskDefinition(string id, IReadOnlyList<AchievementTaskStageDefinition> stageDefinitions)
{
    public string Id { get; } = id;

    public IReadOnlyList<AchievementTaskStageDefinition> StageDefinitions { get; } = stageDefinitions;
}
