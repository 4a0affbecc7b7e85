namespace Corvel.Model.Ged;

/// <summary>How long heroes are away on a quest of this level.</summary>
[ContentType("BulletinBoardQuestLevelDefinition", "BulletinBoard", "{ContentType}", true)]
[View("Bulletin board quest levels", [nameof(Id)])]
public sealed class BulletinBoardQuestLevelDefinition : IGameDataEntry
{
    [Required]
    public string Id { get; init; } = null!;

    [NumberRange(1, int.MaxValue)]
    public int QuestLevel { get; init; }

    [NumberRange(0, long.MaxValue)]
    public long TimeToCompleteMs { get; init; }
}
