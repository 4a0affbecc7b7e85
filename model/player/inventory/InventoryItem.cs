namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>
/// Everything a player can own or has to remember: currencies, characters, equipment, shards, progress records. Only what
/// tells an item apart is saved; all else comes from content after a load and after every change of level or rarity.
/// </summary>
public sealed partial class InventoryItem : Orlend.Sdk.ModelFramework.Model,
    ICharacterItem, IEquipmentItem, ICurrencyItem, IResourceGeneratorItem, IShardItem, IValidLevelAndRarity,
    IBlackboardItem<ItemType, string>, IUpdateAmount, IShouldBeRemovedAtZero, ITaggable, IAnalyzable,
    IEquatable<InventoryItem>, ISharedItemModel, IViewModel
{
    FixedPoint _maxHealth;
    FixedPoint _maxAttack;
    InventoryItemAnalytics? _analytics;
    bool _silenceAnalyticsOnce;

    [JsonProperty]
    public ItemType ItemType { get; private set; }

    /// <summary>The id of the content record, or the key of a progress record.</summary>
    [JsonProperty]
    public string DefinitionId { get; private set; } = null!;

    public string? BlackboardValue { get; set; }

    public bool BlackboardToggle { get; set; }

    [JsonProperty]
    public EquipmentSlot EquipmentSlot { get; private set; }

    [JsonProperty]
    public Rarity Rarity { get; private set; }

    [JsonProperty]
    public int Level { get; private set; }

    /// <summary>The character sits on the gaming table, and its level is the table's.</summary>
    [JsonProperty]
    public bool IsGamingTableLevelActive { get; private set; }

    [JsonProperty]
    public bool IsOnBrenmoorHero { get; private set; }

    /// <summary>Whether this item is the same as any other of its definition.</summary>
    [JsonProperty("Merge")]
    public bool Mergeable { get; private set; }

    [JsonProperty]
    public InventoryItemScope Scope { get; private set; } = InventoryItemScope.Global;

    /// <summary>Mirrors the amount of the entry that holds the item.</summary>
    public long Amount { get; private set; }

    public long AmountPaid { get; private set; }

    public bool ItemWasUsedForMerge { get; private set; }

    public FactionColor Faction { get; private set; }

    public Tier Tier { get; private set; }

    public int MaxLevel { get; private set; }

    public Rarity MaxRarity { get; private set; }

    public string? DisplayNameKey { get; private set; }

    public string? RosterNameKey { get; private set; }

    public string? VariantNameKey { get; private set; }

    public int MaxMana { get; private set; }

    public FixedPoint CriticalChance { get; private set; }

    public FixedPoint CriticalMultiplier { get; private set; }

    /// <summary>The tags of the character with those of its rarity and level.</summary>
    public IReadOnlySet<string> Tags { get; private set; } = new OrderedSet<string>();

    public bool IsEquipped { get; private set; }

    public long ShardClaimCost { get; private set; }

    public string? GachaId { get; private set; }

    public string? GeneratorId { get; private set; }

    public string? GeneratedCurrency { get; private set; }

    public FixedPoint ResourceTimeSpan { get; private set; }

    public bool IsUniqueType => ItemType.IsUniqueType();

    public bool ShouldBeRemovedAtZeroAmount => ItemType.ShouldBeRemovedAtZero();

    public ItemType BlackboardCategory => ItemType;

    public string BlackboardKey => DefinitionId;

    public int NextLevel => Level + 1;

    /// <summary>The level that the character has away from the gaming table.</summary>
    public int RealLevel => IsGamingTableLevelActive ? 1 : Level;

    public bool IsMaxLevel => Level == MaxLevel;

    public bool IsMaxRarity => Rarity == MaxRarity;

    public bool HasRarity => Rarity != Rarity.None;

    public FixedPoint MaxHealthWithoutEquipment => _maxHealth;

    public FixedPoint MaxAttackWithoutEquipment => _maxAttack;

    public FixedPoint MaxHealth => _maxHealth + EquipmentTotalHealth;

    public FixedPoint MaxAttack => _maxAttack + EquipmentTotalAttack;

    public FixedPoint Power => GetCharacterPower(MaxAttack, MaxHealth);

    /// <summary>A sum beyond the range of numbers counts as the largest number.</summary>
    public static FixedPoint GetCharacterPower(FixedPoint attack, FixedPoint health)
    {
        var sum = (Int128)attack.Value + health.Value;
        return sum == (long)sum ? FixedPoint.CreateWithInternalValue((long)sum) : FixedPoint.MaxValue;
    }

    public bool IsItemType(ItemType itemType) => ItemType == itemType;

    public void SetScope(InventoryItemScope scope) => Scope = scope;

    public void SetAmount(long amount) => Amount = amount;

    public void SetAmountPaid(long amountPaid) => AmountPaid = amountPaid;

    /// <summary>Characters and equipment never merge; returns what was set.</summary>
    public bool TrySetMergeable(bool value) => Mergeable = value && !IsUniqueType;

    public void SetItemUsedForMerge() => ItemWasUsedForMerge = true;

    /// <summary>How often the held amount can be used at once.</summary>
    public long MaxUseCount(InventoryItemCollection? inventory) => (inventory, ItemType) switch
    {
        (null, _) => 0,
        (_, ItemType.Shard) => inventory.GetAmount(this) / System.Math.Max(1, ShardClaimCost),
        (_, ItemType.ResourceGenerator) => inventory.GetAmount(this),
        _ => 0,
    };

    public bool CanClaimItemAmount(InventoryItemCollection? inventory, int itemCount) =>
        inventory is not null && itemCount != 0 && ItemType switch
        {
            ItemType.Shard => ShardClaimCost != 0 && inventory.GetAmount(this) / ShardClaimCost >= itemCount,
            ItemType.ResourceGenerator => inventory.GetAmount(this) >= itemCount,
            _ => false,
        };

    public IEmitsRecords GetAnalyticsView()
    {
        if (!_silenceAnalyticsOnce) return _analytics ??= new InventoryItemAnalytics(this);
        _silenceAnalyticsOnce = false;
        return new EmptyAnalytics<InventoryItem>(this, unchecked((int)RefId));
    }

    public void DeleteAnalyticsView()
    {
        _analytics?.SetExpired();
        _analytics = null;
    }

    public void IgnoreAnalyticsForOneCommand() => _silenceAnalyticsOnce = true;

    /// <summary>
    /// Mergeable items and keyed records are the same when they share a definition, all others when they are one model.
    /// Equal items may differ in their hash: use <see cref="InventoryItemKey"/> as a key, never the item.
    /// </summary>
    public bool Equals(InventoryItem? other) =>
        other is not null
        && ItemType == other.ItemType
        && (RefId == other.RefId || (Mergeable && other.Mergeable) || ItemType.IsBlackboardType())
        && DefinitionId == other.DefinitionId;

    /// <summary>Claimed rewards stay in the mission that brought them, while the player already owns the same items.</summary>
    public bool IsCopyOf(IModel other) =>
        other is InventoryItem item && item.ItemType == ItemType && item.DefinitionId == DefinitionId;

    public override bool Equals(object? obj) => Equals(obj as InventoryItem);

    public override int GetHashCode() => RefId.GetHashCode() ^ DefinitionId.GetFnv1aHashCode();

    public override string ToString() => $"{typeof(InventoryItem)} {ItemType} {DefinitionId} {Scope}";
}
