/*
 * Holds one chest of reward content and parses its reward text into item amounts when Rewards is
 * first read, then keeps the result.
 */
namespace Corvel.Model.Ged;

using Newtonsoft.Json;

/// <summary>A chest that opens when the player has earned enough points with the tasks of the day or week.</summary>
[ContentType("Cyclic task rewards", "Balancing", "{ContentType}", true)]
public sealed class CyclicTaskChestRewardDefinition : IGameDataEntry
{
    readonly Lazy<IReadOnlyList<ItemAmountDefinition>?> _rewards;

    /// <summary>
    /// The lambda runs on the first read of Rewards, so it sees text that an initializer or the
    /// other constructor sets after this one. Missing text gives null, not an empty list.
    /// </summary>
    public CyclicTaskChestRewardDefinition() => _rewards = new(() =>
        RewardString is null ? null : InventoryParser.ParseToItemDefinitions(RewardString, allowProperties: false));

    public CyclicTaskChestRewardDefinition(
        string id, CyclicTaskType chestRewardType, int requiredPoints, string rewardString) : this()
    {
        Id = id;
        ChestRewardType = chestRewardType;
        RequiredPoints = requiredPoints;
        RewardString = rewardString;
    }

    public string Id { get; init; } = null!;

    public CyclicTaskType ChestRewardType { get; init; }

    [NumberRange(0, int.MaxValue)]
    public int RequiredPoints { get; init; }

    [JsonProperty("Rewards")]
    public string? RewardString { get; init; }

    [JsonIgnore]
    public IReadOnlyList<ItemAmountDefinition>? Rewards => _rewards.Value;
}
