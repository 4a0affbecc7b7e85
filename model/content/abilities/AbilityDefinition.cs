namespace Corvel.Model.Ged;

/// <summary>
/// One level of an ability. Its levels share a name, by which owners refer to it; an owner uses the highest
/// level that is not above its own.
/// </summary>
[ContentType("Abilities", "Characters", "{ContentType}", true)]
public sealed class AbilityDefinition : IGameDataEntry, IValidData, IViewModel
{
    public AbilityDefinition()
    {
    }

    public AbilityDefinition(string id, string name, int level, SlotId slotId, AbilityEffects? effects)
    {
        Id = id;
        Name = name;
        Level = level;
        SlotId = slotId;
        Effects = effects ?? new AbilityEffects();
    }

    public string Id { get; internal set; } = null!;

    public string Name { get; internal set; } = null!;

    /// <summary>The lowest level of an owner at which this version applies.</summary>
    [NumberRange(1, int.MaxValue)]
    public int Level { get; internal set; }

    public SlotId SlotId { get; internal set; }

    public AbilityEffects Effects { get; internal set; } = new();

    public string? IconName { get; internal set; } = "";

    public string NameKey => "Ability_Name_" + Id;

    public string DescriptionKey => "Ability_Description_" + Id;

    public string SlotKey => $"Ability_SlotId_{SlotId}";

    [AddressableAsset(Required = false)]
    public string IconPath => string.IsNullOrEmpty(IconName) ? "" : $"UI_AbilityIcons[{IconName}]";

    /// <summary>Whoever enters a battle checks its abilities, so a member is put into words only for an error.</summary>
    public void ThrowIfInvalid()
    {
        if (string.IsNullOrEmpty(Id))
            Id.ThrowIfNullOrEmpty($"{nameof(AbilityDefinition)}.{nameof(Id)} with {nameof(Name)} {Name} at {nameof(Level)} {Level}");
        if (string.IsNullOrEmpty(Name)) Name.ThrowIfNullOrEmpty(Member(nameof(Name)));
        if (Level < 1) Level.ThrowIfNotPositive(Member(nameof(Level)));
        if (!Enum.IsDefined(SlotId)) SlotId.ThrowIfNotDefined(Member(nameof(SlotId)));
        Effects.ThrowIfNull(nameof(Effects));
        Effects.ThrowIfInvalid();
        ThrowIfTriggerDoesNotSuitSlot(Effects.TriggerDefinition);
    }

    string Member(string name) => $"{nameof(AbilityDefinition)}.{name} of {Id}";

    void ThrowIfTriggerDoesNotSuitSlot(TriggerDefinition trigger)
    {
        var isReactive = SlotId >= SlotId.Reactive1;
        var hasTrigger = trigger.TriggerId != TriggerId.None || !string.IsNullOrEmpty(trigger.TriggerCondition);
        if (isReactive != hasTrigger)
            throw new ArgumentException(
                $"Inconsistency detected for {Id}. Ability is at slot {SlotId} and has trigger {trigger.TriggerId} "
                + $"and condition {trigger.TriggerCondition}. Non-reactive abilities have to have no triggers, "
                + "while reactive abilities must at least specify trigger id, condition is not mandatory.");
    }
}
