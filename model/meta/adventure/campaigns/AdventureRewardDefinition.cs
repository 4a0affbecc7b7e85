/*
 * Ties an id to a reward text, so that GetRewardDefinition can find it.
 */
namespace Corvel.Model.Ged;

/// <summary>A reward that nodes of the map name.</summary>
[ContentType("AdventureRewardDefinition", "Adventure", "{ContentType}", true)]
public sealed class AdventureRewardDefinition : IGameDataEntry
{
    public AdventureRewardDefinition()
    {
    }

    public AdventureRewardDefinition(string id, string rewards)
    {
        Id = id;
        Rewards = rewards;
    }

    public string Id { get; init; } = null!;

    /// <summary>
    /// May be null, so check it before reading the rewards.
    /// </summary>
    public string? Rewards { get; init; }
}
