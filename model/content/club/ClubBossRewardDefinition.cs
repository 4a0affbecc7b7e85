/*
 * Holds the rewards of one boss tier, with separate entries for a victory, a defeat and an
 * attempt, each of which may be null.
 */
namespace Corvel.Model.Ged;

using Newtonsoft.Json;

/// <summary>What the members of a club get for fighting the boss.</summary>
[ContentType("ClubBossRewards", "Club", "{ContentType}", true)]
[View("Club boss rewards", [nameof(Id)])]
public sealed class ClubBossRewardDefinition : IGameDataEntry
{
    public ClubBossRewardDefinition()
    {
    }

    public ClubBossRewardDefinition(string id, int rewardTier, string? rewardWin, string? rewardLoss, string? rewardAttempt)
    {
        Id = id;
        RewardTier = rewardTier;
        RewardWin = rewardWin;
        RewardLoss = rewardLoss;
        RewardAttempt = rewardAttempt;
    }

    /// <summary>
    /// Needs a digit at the end and at least one word character before it: tier1 fits, while tier
    /// and 1 do not.
    /// </summary>
    [Required]
    [StringValidation(@"^\w+\d+$")]
    public string Id { get; init; } = null!;

    /// <summary>
    /// Documents store this under Tier, not under the property's name. DefaultValue assigns nothing
    /// by itself, so an object built without a tier holds 0.
    /// </summary>
    [JsonProperty("Tier")]
    [NumberRange(1, int.MaxValue)]
    [DefaultValue(1)]
    public int RewardTier { get; init; }

    public string? RewardWin { get; init; }

    public string? RewardLoss { get; init; }

    public string? RewardAttempt { get; init; }
}
