namespace Corvel.Model.Ged;

using Newtonsoft.Json;

/// <summary>A creature that the player can meet: colour, stats at the first level, size on the board and abilities.</summary>
[ContentType("Enemies", "Enemies", "{ContentType}", true)]
public sealed class EnemyDefinition : IGameDataEntry, IAbilityOwnerDefinition, IValidData, IViewModel
{
    readonly Lazy<IReadOnlySet<string>> _tags;
    readonly Lazy<IReadOnlyDictionary<SlotId, string>> _ownedAbilityNames;

    public EnemyDefinition()
    {
        _tags = new(() => new OrderedSet<string>(
            [.. (TagText ?? "").Split(' ').Where(tag => !string.IsNullOrWhiteSpace(tag)), Id]));
        _ownedAbilityNames = new(() => Ged.OwnedAbilityNames.FromSlot(SlotId.Basic,
            BasicAbilityName, ActivatedAbilityName,
            Reactive1AbilityName, Reactive2AbilityName, Reactive3AbilityName, Reactive4AbilityName,
            Reactive5AbilityName, Reactive6AbilityName, Reactive7AbilityName, Reactive8AbilityName,
            Reactive9AbilityName, Reactive10AbilityName));
    }

    [Required]
    [StringValidation(@"^(Enemy|ClubBoss)(_\w+\d*)+$")]
    public string Id { get; init; } = null!;

    public FactionColor Faction { get; init; }

    public FixedPoint Health { get; init; }

    public FixedPoint Attack { get; init; }

    /// <summary>The mana that the activated ability takes; 0 for an enemy that has none.</summary>
    [NumberRange(0, int.MaxValue)]
    [DefaultValue(1)]
    public int MaxMana { get; init; }

    [NumberRange(0.0, 1.0)]
    [DefaultValue(0.1)]
    public FixedPoint CriticalChance { get; init; }

    [NumberRange(1.0, 10.0)]
    [DefaultValue(1.1)]
    public FixedPoint CriticalMultiplier { get; init; }

    /// <summary>The columns that the enemy covers on the board.</summary>
    [NumberRange(1, 14)]
    public int Width { get; init; }

    /// <summary>How many rows the picture rises over; on the board the enemy stands in one row.</summary>
    [NumberRange(1, 4)]
    public int Height { get; init; }

    /// <summary>The turns between two attacks; 0 for an enemy that never attacks.</summary>
    [NumberRange(0, 1000)]
    public int ActionTimer { get; init; }

    public string? BasicAbilityName { get; init; }

    public string? ActivatedAbilityName { get; init; }

    public string? Reactive1AbilityName { get; init; }

    public string? Reactive2AbilityName { get; init; }

    public string? Reactive3AbilityName { get; init; }

    public string? Reactive4AbilityName { get; init; }

    public string? Reactive5AbilityName { get; init; }

    public string? Reactive6AbilityName { get; init; }

    public string? Reactive7AbilityName { get; init; }

    public string? Reactive8AbilityName { get; init; }

    public string? Reactive9AbilityName { get; init; }

    public string? Reactive10AbilityName { get; init; }

    [NumberRange(0, 1000)]
    public int ManaPerGemHit { get; init; }

    [AddressableAsset]
    public string? PrefabPath { get; init; }

    [AddressableAsset]
    public string? PreviewPrefabPath { get; init; }

    public string VariantName { get; init; } = null!;

    /// <summary>Tags besides the id, separated by blanks.</summary>
    [JsonProperty("Tags")]
    public string? TagText { get; init; }

    [JsonIgnore]
    public IReadOnlySet<string> Tags => _tags.Value;

    [JsonIgnore]
    public IReadOnlyDictionary<SlotId, string> OwnedAbilityNames => _ownedAbilityNames.Value;

    public bool CanAttack => ActionTimer > 0;

    public string NameKey => "Enemy.Name." + Id;

    public string PortraitImagePath => "";

    public void ThrowIfInvalid()
    {
        if (string.IsNullOrEmpty(Id)) throw new ArgumentException($"{nameof(EnemyDefinition)}.{nameof(Id)} is null");
        Faction.ThrowIfNotDefined(Member(nameof(Faction)));
        Health.ThrowIfNotPositive(Member(nameof(Health)));
        Attack.ThrowIfNotPositive(Member(nameof(Attack)));
        CriticalChance.ThrowIfNegative(Member(nameof(CriticalChance)));
        CriticalMultiplier.ThrowIfNegative(Member(nameof(CriticalMultiplier)));
        Width.ThrowIfNotPositive(Member(nameof(Width)));
        Height.ThrowIfNotPositive(Member(nameof(Height)));
        ActionTimer.ThrowIfNegative(Member(nameof(ActionTimer)));
        ManaPerGemHit.ThrowIfNegative(Member(nameof(ManaPerGemHit)));
        MaxMana.ThrowIfNegative(Member(nameof(MaxMana)));
        VariantName.ThrowIfNull(Member(nameof(VariantName)));
        ThrowIfSlotDoesNotSuit(
            SlotId.Basic, "be able to attack", nameof(ActionTimer), ActionTimer, nameof(BasicAbilityName), BasicAbilityName);
        ThrowIfSlotDoesNotSuit(
            SlotId.Activated, "have mana", nameof(MaxMana), MaxMana, nameof(ActivatedAbilityName), ActivatedAbilityName);
    }

    string Member(string name) => $"{nameof(EnemyDefinition)}.{name} of {Id}";

    /// <summary>An enemy has the ability of a slot exactly when it has the means to use it.</summary>
    void ThrowIfSlotDoesNotSuit(
        SlotId slot, string skill, string meansName, int means, string abilityMember, string? abilityName)
    {
        if (means > 0)
            abilityName.ThrowIfNullOrEmpty(
                abilityMember, $"Enemy {Id} is set to {skill} ({meansName} > 0), but has no ability for slot {slot}.");
        else if (!string.IsNullOrEmpty(abilityName))
            throw new ArgumentNullException(
                $"Enemy {Id} has ability for slot {slot}, but is not set to {skill} ({meansName} <= 0).");
    }
}
