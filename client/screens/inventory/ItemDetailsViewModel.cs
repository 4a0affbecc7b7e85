/*
 * Describes one item, how many of it to use, and what that would yield. SelectedAmount is the only
 * state that changes here, and the claim previews, the slider fill and CanClaimItems are worked
 * out from it on each read. Injection must come first, since nearly everything else asks the
 * injected player, game data or localization. The equipment part compares the present level with
 * the next.
 */
namespace Corvel.UI;

/// <summary>One thing in the player's hand: what it is, and what comes out of it.</summary>
/// <param name="targetCharacter">Who wears it, when the player comes from there.</param>
public sealed class ItemDetailsViewModel(InventoryItem item, InventoryItem? targetCharacter) : IViewModel, INotifyInjection
{
    const string ShardItemAmountTextLocalizationId = "Inventory.ItemDetails.ShardItem.AmountLeft";

    [Inject] PlayerModel _player = null!;
    [Inject] CommandPipeline _commandPipeline = null!;
    [Inject] CorvelLocalizationProvider _localization = null!;
    [Inject] CorvelHudNotificationHelper _badges = null!;

    long _selectedAmount = 1;

    public InventoryItem Item { get; } = item;

    public InventoryItem? TargetCharacter { get; } = targetCharacter;

    GameDataContainer GameData => _commandPipeline.GetGameData();

    /// <summary>
    /// Starts with everything selected. This has to wait for injection because MaxAmount reads the
    /// player's inventory.
    /// </summary>
    public void OnDependencyInjectionCompleted() => _selectedAmount = MaxAmount;

    // --- How many ---

    public long SelectedAmount => _selectedAmount;

    public long MinAmount => 0;

    public long PlusOne => 1;

    public long MinusOne => -1;

    /// <summary>
    /// Read from the inventory each time, so it shrinks after a claim while the selected amount
    /// stays until it is set again.
    /// </summary>
    public long MaxAmount => Item.MaxUseCount(_player.MainInventory);

    /// <summary>
    /// With 3 of 12 selected this is 0.25. When nothing can be used the divisor is 1 instead of 0,
    /// and a selection of 0 gives 0.
    /// </summary>
    public float FillAmount => (float)SelectedAmount / Math.Max(1, MaxAmount);

    public long ItemAmount => _player.MainInventory.GetItemAmount(Item);

    public bool CanClaimItems => Item.CanClaimItemAmount(_player.MainInventory, (int)SelectedAmount);

    /// <summary>
    /// Keeps the selection between 0 and MaxAmount: with a maximum of 5, 9 becomes 5 and -2 becomes
    /// 0. Clamp throws if the maximum is below the minimum, so MaxAmount must not be negative.
    /// </summary>
    public void SetUseCount(long amount) => _selectedAmount = Math.Clamp(amount, MinAmount, MaxAmount);

    /// <summary>
    /// Stepping past either end stays there, since the sum is clamped too: 0 and a change of -1
    /// give 0.
    /// </summary>
    public void ChangeUseCount(long deltaAmount) => SetUseCount(SelectedAmount + deltaAmount);

    // --- What comes out of it ---

    public bool IsGenerator => Item.ItemType == ItemType.ResourceGenerator;

    public bool IsShard => Item.ItemType == ItemType.Shard;

    public bool CanBeOpened => MaxAmount > 0;

    public bool CanCallHeroes => IsShard && CanBeOpened;

    public string OwnedText => IsShard ? ShardItemCountText : _localization.Get("Inventory.YouHave", ItemAmount);

    public string ShardItemCountText => _localization.Get(ShardItemAmountTextLocalizationId, ItemAmount, Item.ShardClaimCost);

    public IEnumerable<ItemAmountDefinition> GetGeneratorClaimRewards()
    {
        if (!IsGenerator) return [];
        // The item names the generator it draws on, and that generator's present level picks the
        // definition, so the same item can yield something else after an upgrade.
        var generator = _player.ResourceGenerator.GetGenerator(Item.GeneratorId!)!;
        var definition = GameData.GetResourceGeneratorDefinition(generator.Name, generator.Level)!;
        return [ClaimGeneratorItemHelper.GetAmountGenerated(Item, definition, (int)SelectedAmount, _commandPipeline.ContentManager!)];
    }

    /// <summary>Nobody knows who comes: the id is that of the shard.</summary>
    public IEnumerable<InventoryItemViewModel> GetShardClaimRewards() =>
        IsShard && SelectedAmount != 0 ? [new(Item.DefinitionId, ItemType.Character, SelectedAmount, Item.Tier, Item.Rarity)] : [];

    // --- Clothes ---

    public bool ShouldShowEquipmentEditButtons => TargetCharacter is not null;

    /// <summary>
    /// Needs a wearer, because the badge is about that character's slot; opened from the inventory,
    /// without one, it stays off.
    /// </summary>
    public bool ShouldShowChangeEquipmentNotification =>
        Item.ItemType == ItemType.Equipment && TargetCharacter is not null && _badges.ShouldShowEquipSlotNotification(TargetCharacter, Item.EquipmentSlot);

    public bool ShouldShowUpgradeNotification => Item.ItemType == ItemType.Equipment && _badges.ShouldShowEquipmentUpgradeNotification(Item);

    /// <summary>
    /// With a maximum of 10 for the rarity, level 9 has a next level and level 10 has none.
    /// </summary>
    public bool HasNextLevel => Item.ItemType == ItemType.Equipment && Item.Level < GameData.GetEquipmentMaxLevel(Item.Rarity);

    /// <summary>The present level where there is no next one.</summary>
    public int LevelAfter => HasNextLevel ? Item.NextLevel : Item.Level;

    /// <summary>
    /// Calculated from the definition's attack at the next level. At the top level it is the item's
    /// own MaxAttack, so a comparison shows no gain.
    /// </summary>
    public FixedPoint NextAttack => HasNextLevel ? GameData.GetEquipmentTotalAttack(Item.Rarity, LevelAfter, Clothes.Attack) : Item.MaxAttack;

    public FixedPoint NextHealth => HasNextLevel ? GameData.GetEquipmentTotalHealth(Item.Rarity, LevelAfter, Clothes.Health) : Item.MaxHealth;

    EquipmentItemDefinition Clothes => GameData.GetEquipmentItemDefinitionWithId(Item.DefinitionId)!;
}
