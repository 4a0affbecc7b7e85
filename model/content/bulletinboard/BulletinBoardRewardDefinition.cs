namespace Corvel.Model.Ged;

/// <summary>A reward that quests of this level may offer.</summary>
[ContentType("BulletinBoardRewardDefinition", "BulletinBoard", "{ContentType}", true)]
[View("Bulletin board rewards", [nameof(Id)])]
public sealed class BulletinBoardRewardDefinition : IGameDataEntry
{
    [Required]
    public string Id { get; init; } = null!;

    [NumberRange(0, int.MaxValue)]
    public int QuestLevel { get; init; }

    public string? RewardsRaw { get; init; }

    /// <summary>How likely it is among the rewards of its level.</summary>
    [NumberRange(1, int.MaxValue)]
    public int RewardWeight { get; init; }
}
