/*
 * Works out whether and how one item can gain a level. RefreshStacks groups the inventory into
 * stacks, the stacks hold the choice, and sums and conditions are computed from them whenever they
 * are read. Two demands are kept apart: the chosen stacks must bring enough points, and the
 * inventory must hold the Cost. Stacks are a snapshot, so RefreshStacks has to follow a change of
 * the inventory; IsStillPossible compares an older snapshot with what is there now.
 */
namespace Corvel.UI.Character;

/// <summary>A piece of clothing, its next level, and everything that could be taken apart for it.</summary>
public sealed class EquipmentUpgradeViewModel : IViewModel
{
    readonly PlayerModel _player;
    readonly MetricPrefixFormatter _metricPrefixFormatter;
    readonly IContentManager _contentManager;
    readonly EquipmentItemDefinition _definition;

    public EquipmentUpgradeViewModel(PlayerModel player, InventoryItem targetEquipment, MetricPrefixFormatter metricPrefixFormatter, IContentManager contentManager)
    {
        _player = player ?? throw new InvalidOperationException("Null player");
        TargetEquipment = targetEquipment ?? throw new InvalidOperationException("Null target equipment");
        (_metricPrefixFormatter, _contentManager) = (metricPrefixFormatter, contentManager);
        // GameData reads _contentManager, so the assignment above must come first. RefreshStacks
        // also needs the player, the target and the formatter in place.
        _definition = GameData.GetEquipmentItemDefinitionWithId(targetEquipment.DefinitionId)!;
        RefreshStacks();
    }

    public InventoryItem TargetEquipment { get; }

    public IReadOnlyList<EquipmentStackViewModel> Stacks { get; private set; } = [];

    GameDataContainer GameData => _contentManager.GetGameData();

    // --- This level and the next ---

    public EquipmentLevelDefinition CurrentEquipmentLevelDefinition => GameData.GetEquipmentLevelDefinition(TargetEquipment.Rarity, TargetEquipment.Level);

    public EquipmentLevelDefinition? NextEquipmentLevelDefinition =>
        GameData.HasEquipmentLevelDefinition(TargetEquipment.Rarity, TargetEquipment.NextLevel)
            ? GameData.GetEquipmentLevelDefinition(TargetEquipment.Rarity, TargetEquipment.NextLevel)
            : null;

    /// <summary>
    /// Either sign is enough: no definition for the next level, or a level that has reached the
    /// maximum of its rarity.
    /// </summary>
    public bool IsMaxLevel => NextEquipmentLevelDefinition is null || TargetEquipment.Level >= MaxLevel;

    public bool HasNextLevel => !IsMaxLevel;

    public string CurrentLevel => $"{CurrentEquipmentLevelDefinition.Level}/{MaxLevel}";

    public string NextLevel => $"{CurrentEquipmentLevelDefinition.Level + 1}/{MaxLevel}";

    public long CurrentHealth => GetHealth(CurrentEquipmentLevelDefinition);

    public long CurrentAttack => GetAttack(CurrentEquipmentLevelDefinition);

    /// <summary>
    /// Gives 0 when there is no next level.
    /// </summary>
    public long NextHealth => GetHealth(NextEquipmentLevelDefinition);

    public long NextAttack => GetAttack(NextEquipmentLevelDefinition);

    // --- What it costs ---

    /// <summary>None without a next level.</summary>
    public IEnumerable<InventoryItem>? Cost
    {
        get
        {
            if (NextEquipmentLevelDefinition is null) return null;
            // The price of the step stands with the level that is left, not with the one that is
            // reached. It is parsed into a new inventory on each read.
            var cost = InventoryParser.CreateLocalOnlyInventoryFromString(CurrentEquipmentLevelDefinition.RawCost ?? "", _contentManager, null);
            // Drops the sign, so -500 becomes 500. CanAfford compares owned amounts with these,
            // and a negative price would be met by whatever amount the player owns.
            foreach (var item in cost.Entries) item.SetAmount(Math.Abs(item.Amount));
            return cost.Entries;
        }
    }

    /// <summary>
    /// An item the player does not own at all counts as too little. Without a next level the answer
    /// is false, while an empty price can be paid.
    /// </summary>
    public bool CanAfford => Cost?.All(cost => _player.MainInventory.FindInventoryItem(cost.DefinitionId) is { } owned && owned.Amount >= cost.Amount) ?? false;

    /// <summary>
    /// Adds tokens at 1 point each and pieces at the value of their level: 30 tokens and two pieces
    /// worth 50 make 130.
    /// </summary>
    public long TotalSelectedTokenCount => Stacks.Sum(stack => stack.GetSelectedPoints(GameData));

    /// <summary>Thread alone.</summary>
    public long SelectedTokenCount => Stacks.Where(stack => stack.IsEquipmentToken).Sum(stack => stack.GetSelectedPoints(GameData));

    public string CurrentSelectedTokens => $"{TotalSelectedTokenCount}/{CurrentEquipmentLevelDefinition.EquipmentPointCost}";

    /// <summary>
    /// Goes above 1 when too much is chosen: 130 of 100 gives 1.3. The cast comes before the
    /// division, which keeps the fraction.
    /// </summary>
    public float CurrentSelectedTokensProgress => (float)TotalSelectedTokenCount / CurrentEquipmentLevelDefinition.EquipmentPointCost;

    /// <summary>The bar is full before everything has gone in that was chosen.</summary>
    public float BarProgress => Math.Min(CurrentSelectedTokensProgress, 1);

    public bool CanUpgrade => TotalSelectedTokenCount >= CurrentEquipmentLevelDefinition.EquipmentPointCost;

    public bool ShouldShowUpgradeButton => !IsMaxLevel && CanUpgrade && CanAfford;

    /// <summary>Nothing of what was chosen has gone since, and nothing that pays for it.</summary>
    public bool IsStillPossible =>
        ShouldShowUpgradeButton && Stacks.All(stack => stack.SelectedAmount <= stack.Amount)
        && GetSelectedItems().All(item => _player.MainInventory.GetItemAmount(item) > 0 && _player.MainInventory.FindWearer(item) is null);

    int MaxLevel => GameData.GetEquipmentMaxLevel(TargetEquipment.Rarity);

    /// <summary>
    /// Tokens are left out, since SelectedTokenCount reports them. The amounts are read when the
    /// result is enumerated, not when this is called.
    /// </summary>
    public IEnumerable<InventoryItem> GetSelectedItems() => Stacks.Where(stack => stack.IsEquipment).SelectMany(stack => stack.GetSelectedItems());

    // --- The choice ---

    /// <summary>Looks anew for what nobody wears. Nothing is chosen afterwards.</summary>
    public void RefreshStacks()
    {
        var stacks = new List<EquipmentStackViewModel>();
        var worn = _player.MainInventory.EquippedItems.ToHashSet();
        foreach (var item in _player.MainInventory.Entries)
        {
            // The target cannot be its own material, and worn pieces are not offered.
            if (item.Equals(TargetEquipment) || worn.Contains(item)) continue;
            if (item.ItemType != ItemType.Equipment && !EquipmentStackViewModel.IsToken(item)) continue;
            // AddToStack tests and adds in one go, and Exists stops at the first stack that
            // accepts, so an item lands in one stack only. Three equal pieces at level 2 and one
            // at level 3 make two stacks.
            if (!stacks.Exists(stack => stack.AddToStack(item))) stacks.Add(CreateStack(item));
        }
        // Without tokens in the inventory a row with amount 0 is added, so a token row is there in
        // either case.
        if (!stacks.Exists(stack => stack.IsEquipmentToken))
            stacks.Add(CreateStack(InventoryParser.CreateItem(new(nameof(CurrencyType.EquipmentUpgradeToken), ItemType.Currency, 0, Rarity.None, ItemAmountDefinition.UnspecifiedLevel), _contentManager, null)));
        // AutoSelect relies on this order. Tokens sort as 0, and stacks of equal value keep the
        // order of the inventory.
        Stacks = [.. stacks.OrderBy(stack => stack.GetSortingPoints(GameData))];
    }

    public void ClearAllSelected()
    {
        foreach (var stack in Stacks) stack.ClearSelected();
    }

    /// <summary>Thread goes first, then what is worth least.</summary>
    public void AutoSelect()
    {
        // AutoSelectForQuantity adds to what is already chosen, so old choices have to go first.
        ClearAllSelected();
        // For a cost of 100 with 30 tokens and pieces worth 40, all tokens go in, 70 remain, two
        // pieces follow and need ends at -10. If the stacks run out first, everything stays chosen
        // and CanUpgrade is false.
        long need = CurrentEquipmentLevelDefinition.EquipmentPointCost;
        foreach (var stack in Stacks)
        {
            if (need <= 0) return;
            if (stack.IsEquipmentToken)
            {
                // A token is worth one point, so the missing points are also the number of tokens
                // to take.
                stack.SetSelectedAmount(Math.Min(need, stack.Amount));
                need -= stack.SelectedAmount;
            }
            else need = stack.AutoSelectForQuantity(need, GameData);
        }
    }

    EquipmentStackViewModel CreateStack(InventoryItem item) => new(item, _metricPrefixFormatter, GameData);

    /// <summary>
    /// The cast cuts off the fraction: 105 times 1.25 gives 131.
    /// </summary>
    long GetHealth(EquipmentLevelDefinition? level) => level is null ? 0 : (long)(_definition.Health * level.HealthMultiplier);

    long GetAttack(EquipmentLevelDefinition? level) => level is null ? 0 : (long)(_definition.Attack * level.AttackMultiplier);
}
