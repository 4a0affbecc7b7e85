namespace Corvel.Model.Adventure.ContentDefinitions;

/// <summary>Uncovers an area when something has happened.</summary>
[ContentType("AdventureHiddenAreaSequenceDefinition", "Adventure", "{ContentType}", true)]
public sealed class AdventureHiddenAreaSequenceDefinition : IGameDataEntry
{
    public string Id { get; init; } = null!;

    public HiddenAreaSequenceStarter SequenceStarter { get; init; }

    /// <summary>The quest that sets it off.</summary>
    public string? SequenceStarterData { get; init; }

    public string? StartDialogId { get; init; }

    public HiddenAreaSequenceAction SequenceAction { get; init; }

    public string? AreaId { get; init; }

    public bool HasQuestCompletedStarter(string questId)
    {
        questId.ThrowIfNull(nameof(questId));
        return SequenceStarter == HiddenAreaSequenceStarter.QuestCompleted && SequenceStarterData == questId;
    }
}
