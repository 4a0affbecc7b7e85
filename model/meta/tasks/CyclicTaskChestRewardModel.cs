/*
 * Holds a chest that can be claimed once the inventory has enough of a points currency.
 * SetupTaskChestReward must run before a claim, also after loading, because only the id and the
 * claimed flag are saved. ClaimReward relies on IsClaimable for its checks, pays into a separate
 * collection and sets the flag, which ResetChest clears for the next round.
 */
namespace Corvel.Model;

using Newtonsoft.Json;

/// <inheritdoc />
public sealed class CyclicTaskChestRewardModel : Orlend.Sdk.ModelFramework.Model, ICyclicTaskChestRewardModel, IViewModel, IAnalyzable
{
    CyclicTaskChestRewardModelAnalytics? _analytics;

    [JsonProperty]
    public string DefinitionId { get; private set; } = "";

    [JsonProperty]
    public bool Claimed { get; private set; }

    [JsonIgnore]
    public CyclicTaskChestRewardDefinition? Definition { get; private set; }

    [JsonIgnore]
    public string RequiredPointsDefinitionId { get; private set; } = "";

    /// <summary>A player who has no points yet gets an empty purse for them.</summary>
    public void SetupTaskChestReward(
        CyclicTaskChestRewardDefinition definition,
        PlayerInventory inventory,
        IModelManager modelManager,
        IContentManager contentManager,
        string requiredPointsDefinitionId)
    {
        definition.ThrowIfNull(nameof(definition));
        inventory.ThrowIfNull(nameof(inventory));
        DefinitionId = definition.Id;
        Definition = definition;
        RequiredPointsDefinitionId = requiredPointsDefinitionId;
        // Adding an amount of 0 creates the entry without giving points. A player who already has
        // the currency keeps the amount.
        if (inventory.FindCurrencyItemWithId(requiredPointsDefinitionId) is null)
            inventory.Add(inventory.FindOrCreateCurrencyItemWithId(requiredPointsDefinitionId, modelManager, contentManager), 0);
    }

    public bool IsClaimable(PlayerInventory inventory)
    {
        if (Definition is null)
            throw new InvalidOperationException($"Task chest with id {DefinitionId} has not been set up.");
        // The points are compared, not spent, so several chests can be measured against the same
        // amount: 50 points satisfy a chest for 20 and one for 50.
        return !Claimed && inventory.GetAmountWithDefinitionId(RequiredPointsDefinitionId) >= Definition.RequiredPoints;
    }

    public void ClaimReward(
        IModelManager modelManager, IContentManager contentManager, PlayerInventory inventory, InventoryItemCollection receiver)
    {
        // Also throws when setup is missing, which is why Definition can be used without a test
        // below.
        if (!IsClaimable(inventory))
            throw new InvalidOperationException(
                $"Tried to claim a task chest of type {Definition!.ChestRewardType} with definition id {DefinitionId} and refId {RefId}. "
                + "Reward was already claimed or not ready to be claimed.");
        receiver.Receive(InventoryParser.CreateInventoryFromDefinitions(Definition!.Rewards ?? [], contentManager, modelManager));
        // Set last, so a chest whose payment throws stays unclaimed.
        Claimed = true;
    }

    /// <summary>
    /// Built from the reward text without a model manager, and not added to the player's inventory.
    /// Needs the definition from setup.
    /// </summary>
    public InventoryItemCollection GetRewards(IContentManager contentManager) =>
        InventoryParser.CreateLocalOnlyInventoryFromString(Definition!.RewardString!, contentManager, null);

    /// <summary>
    /// Leaves the points alone; if they still suffice, the chest can be claimed again at once.
    /// </summary>
    public void ResetChest() => Claimed = false;

    public IEmitsRecords GetAnalyticsView() => _analytics ??= new CyclicTaskChestRewardModelAnalytics(this);

    public void DeleteAnalyticsView()
    {
        _analytics?.SetExpired();
        _analytics = null;
    }
}
