/*
 * Stores one milestone of a battle pass, with its rewards first as raw text and then as parsed
 * data. InitializeRewards must run after the JSON values are set; until then both rewards are the
 * default value, which reads as no reward.
 */
namespace Corvel.Model.Ged.Shop;

using Newtonsoft.Json;

/// <summary>A point on the track of a battle pass with a free and a premium reward.</summary>
[ContentType("Battlepass Milestone", "Shop", "{ContentType}", true)]
[TreatAsImmutable]
public sealed class BattlepassMilestoneDefinition : IGameDataEntry
{
    public string Id { get; init; } = null!;

    public string BattlepassDefinitionId { get; init; } = null!;

    /// <summary>
    /// Reached as soon as progress equals this amount.
    /// </summary>
    [NumberRange(0, int.MaxValue)]
    public int RequiredCurrencyAmount { get; init; }

    public string? MilestoneArtAssetAddress { get; init; }

    /// <summary>
    /// The JSON name "FreeReward" belongs to the raw text, so the parsed property of that name is
    /// kept out of the JSON.
    /// </summary>
    [JsonProperty("FreeReward")]
    public string? FreeRewardText { get; init; }

    [JsonProperty("PremiumReward")]
    public string? PremiumRewardText { get; init; }

    [JsonIgnore]
    public BattlepassMilestoneRewardData FreeReward { get; private set; }

    [JsonIgnore]
    public BattlepassMilestoneRewardData PremiumReward { get; private set; }

    /// <summary>Reads the rewards; done once, when the document is complete.</summary>
    [InitMethod]
    public void InitializeRewards()
    {
        FreeReward = ReadReward(FreeRewardText, BattlepassMilestoneRewardType.Free);
        PremiumReward = ReadReward(PremiumRewardText, BattlepassMilestoneRewardType.Premium);
    }

    /// <summary>
    /// Missing text gives the default value, whose IsEmpty is true. Otherwise the id is built from
    /// milestone and type, such as "M1.Reward.Free"; claims are stored under it, so renaming either
    /// part detaches them.
    /// </summary>
    BattlepassMilestoneRewardData ReadReward(string? text, BattlepassMilestoneRewardType type) => string.IsNullOrEmpty(text)
        ? default
        : new($"{Id}.Reward.{type}", text, type, InventoryParser.ParseToItemDefinitions(text, allowProperties: false));
}
