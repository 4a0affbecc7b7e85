namespace Corvel.Model.GamingTable;

using Orlend.Sdk.ModelFramework;
using Newtonsoft.Json;

/// <summary>
/// The table at which weak heroes borrow the level of the weakest of the player's five best. Those five cannot sit down, so
/// that there is always a level to borrow.
/// </summary>
public sealed class GamingTableModel : Model, IAnalyzable
{
    const int TopCharacterCount = 5;
    const int NoSlot = -1;

    [JsonProperty("Slots")]
    List<GamingTableSlotModel> _slots = [];

    [JsonProperty("EffectiveLevel")]
    int _effectiveLevel;

    GamingTableModelAnalytics? _analytics;

    public void Initialize(IConfigProvider configProvider, IModelManager modelManager)
    {
        if (_slots.Count > 0) throw new InvalidOperationException("GamingTableModel has already been initialized");
        for (var i = 0; i < configProvider.GetInitialGamingTableOpenSlotCount(); i++)
            AddSlot(modelManager);
    }

    public void ForgetFutureClock(IConfigProvider configProvider, long currentTime) =>
        _slots.ForEach(slot => slot.ForgetFutureClock(currentTime + configProvider.GetGamingTableSlotCooldownDuration()));

    public int GetUnlockedSlotCount() => _slots.Count;

    public int GetFilledSlotCount() => _slots.Count(slot => slot.IsFilled());

    public bool IsUnlocked(int index) => index < _slots.Count;

    /// <summary>The slot that the next purchase opens.</summary>
    public int GetNextLockedSlotIndex() => _slots.Count;

    /// <summary>-1 when every seat is taken.</summary>
    public int GetNextOpenSlotIndex() => _slots.FindIndex(slot => !slot.IsFilled());

    /// <summary>-1 when nobody can sit down now.</summary>
    public int GetNextOpenAndAvailableSlotIndex(long currentTime) =>
        _slots.FindIndex(slot => !slot.IsFilled() && !slot.IsOnCooldown(currentTime));

    public GamingTableSlotModel GetSlot(int index) => index >= 0 && IsUnlocked(index)
        ? _slots[index]
        : throw new InvalidOperationException(
            $"Tried to get slot from {index} while unlocked slot count is {GetUnlockedSlotCount()}");

    public bool IsItemOccupyingASlot(InventoryItem item) => FindSlotOf(item) is not null;

    public int GetEffectiveLevel() => System.Math.Max(1, _effectiveLevel);

    public int GetLevelFor(InventoryItem item, InventoryItemCollection inventory) =>
        IsItemOccupyingASlot(item) ? CalculateEffectiveLevel(inventory) : item.Level;

    /// <summary>Finds the table's level anew and gives it to everybody who is seated.</summary>
    public void RefreshEffectiveLevel(InventoryItemCollection inventory, ICharacterUpgradeProvider characterProvider)
    {
        _effectiveLevel = CalculateEffectiveLevel(inventory);
        foreach (var slot in _slots)
            slot.GetItem()?.SetGamingTableLevel(GetEffectiveLevel(), characterProvider);
    }

    /// <summary>Seats the character. What its levels cost goes back to the player, since it will leave at its first level.</summary>
    public void Seat(InventoryItem character, InventoryItemCollection inventory, ModelCommandContext context)
    {
        var index = GetNextOpenAndAvailableSlotIndex(context.Time);
        if (index == NoSlot) throw new InvalidOperationException("No open and available slot index available");
        if (IsItemOccupyingASlot(character))
            throw new InvalidOperationException($"Character {character.DefinitionId} is already seated at the gaming table");
        if (character.IsOnBrenmoorHero)
            throw new InvalidOperationException($"Character {character.DefinitionId} levels with the whole roster and needs no seat");
        if (GetTop5(inventory).Contains(character))
            throw new InvalidOperationException($"Character {character.DefinitionId} is one of the {TopCharacterCount} best");

        var characters = context.ContentManager.GetCharacterUpgradeProvider();
        var refund = CreateRefund(character, inventory, characters, context);
        _slots[index].AddItem(context.Time, character);
        inventory.CommitTransaction(refund);
        character.SetGamingTableLevel(GetEffectiveLevel(), characters);
    }

    public void UnlockSlot(InventoryItemCollection paymentInventory, IContentManager contentManager, IModelManager modelManager)
    {
        var definitions = contentManager.GetGameData();
        if (_slots.Count >= definitions.GetTotalGamingTableSlotCount())
            throw new InvalidOperationException("Tried to unlock slot but no more slots were available");
        var price = definitions.GetGamingTableSlotDefinition(_slots.Count)!.UnlockPrice ?? "";
        if (!paymentInventory.TryPay(price, contentManager))
            throw new InvalidOperationException("Can't afford the unlock slot payment");
        AddSlot(modelManager);
    }

    /// <summary>Unseats the character, wherever it sits; the seat is free at once.</summary>
    public void ForceRemoveItem(InventoryItem item, ICharacterUpgradeProvider characterProvider) =>
        FindSlotOf(item)?.ForceRemoveItem(characterProvider);

    /// <summary>Everybody leaves, and every seat is free at once.</summary>
    public void ClearAllFilledSlots(ICharacterUpgradeProvider characterProvider) =>
        _slots.ForEach(slot =>
        {
            if (slot.IsFilled()) slot.ForceRemoveItem(characterProvider);
        });

    public IEmitsRecords GetAnalyticsView() => _analytics ??= new GamingTableModelAnalytics(this);

    public void DeleteAnalyticsView()
    {
        _analytics?.SetExpired();
        _analytics = null;
    }

    void AddSlot(IModelManager modelManager)
    {
        var slot = modelManager.Create<GamingTableSlotModel>();
        slot.Initialize(_slots.Count);
        _slots.Add(slot);
    }

    GamingTableSlotModel? FindSlotOf(InventoryItem item) => _slots.Find(slot => slot.GetItem()?.RefId == item.RefId);

    /// <summary>The level of the weakest of the best; 0 while there is nobody.</summary>
    static int CalculateEffectiveLevel(InventoryItemCollection inventory) => GetTop5(inventory).LastOrDefault()?.Level ?? 0;

    /// <summary>Who lends the table its level; nobody of them can sit down.</summary>
    public static List<ICharacterItem> GetTop5(InventoryItemCollection inventory) =>
    [
        .. inventory.Characters
            .Where(character => !character.IsGamingTableLevelActive)
            .OrderByDescending(character => character.Level)
            .ThenByDescending(character => character.Rarity)
            .ThenByDescending(character => character.RefId)
            .Take(TopCharacterCount),
    ];

    static InventoryItemTransaction CreateRefund(
        InventoryItem character, InventoryItemCollection inventory, ICharacterUpgradeProvider characters, ModelCommandContext context)
    {
        var costs = character.Level < 2 ? [] : characters.GetCumulativeLevelUpCosts(character.Level, absoluteAmounts: true).ToList();
        return costs.TrueForAll(cost => cost.ItemType == ItemType.Currency)
            ? inventory.FindOrCreateTransactionFromDefinitions(costs, context.ModelService, context.ContentManager)
            : throw new InvalidOperationException("Returning other items than currency not currently supported");
    }
}
