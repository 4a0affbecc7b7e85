/*
 * Turns a fighter's raw numbers, abilities and temporary effects into finished text and lists for
 * a tooltip. The constructor does this work once, so the stat texts are a snapshot and later
 * changes in health or attack need a new instance. Stat values go through Write, which casts to
 * int before the formatter shortens them. The constructor sorts the abilities it is given but does
 * not filter them; RemoveHiddenSlots is the separate step that drops slots after LastShownSlot.
 */
namespace Corvel.UI;

/// <summary>Who is explained, in words and numbers.</summary>
public sealed class AbilityTooltipViewModel : IViewModel
{
    /// <summary>Small habits, and the inner workings of large ones, are not worth a line.</summary>
    internal const SlotId LastShownSlot = SlotId.Reactive3;

    readonly MetricPrefixFormatter _metricPrefixFormatter;

    public AbilityTooltipViewModel(
        string definitionId, string localId, string displayName, string factionIconPath, string weaknessFactionIconPath,
        FixedPoint currentHealth, FixedPoint maxHealth, FixedPoint attack, IEnumerable<AbilityDefinition> abilities,
        ILocalizationProvider localizationProvider, MetricPrefixFormatter metricPrefixFormatter, IReadOnlyTemporaryEffectController? temporaryEffects)
    {
        definitionId.ThrowIfNullOrEmpty(nameof(definitionId));
        displayName.ThrowIfNullOrEmpty(nameof(displayName));
        ArgumentNullException.ThrowIfNull(localizationProvider);
        ArgumentNullException.ThrowIfNull(metricPrefixFormatter);
        // Has to be set before the stat values below, because Write reads this field.
        _metricPrefixFormatter = metricPrefixFormatter;
        (DefinitionId, LocalId, DisplayName) = (definitionId, localId, displayName);
        (FactionIconPath, WeaknessFactionIconPath) = (factionIconPath, weaknessFactionIconPath);
        // The cap runs before the cast in Write: health of 0.4 goes in as 1, while 0 goes in
        // unchanged.
        HealthStatValue = $"{Write(CapCurrentHealthMinimumIfNecessary(currentHealth))}/{Write(maxHealth)}";
        AttackStatValue = Write(attack);
        // The stat texts are filled in even when this is false, so they alone do not tell whether
        // to show them.
        HasStats = maxHealth > 0;
        // Numbered after sorting, so IconIndex is the place in slot order, not in the incoming
        // sequence.
        AbilityTooltipIconViewModels = [.. abilities.OrderBy(ability => ability.SlotId).Select((ability, index) => new AbilityTooltipIconViewModel(index, ability))];
        // A null controller gives an empty list, which makes HasTemporaryEffects false.
        TemporaryEffectButtonViewModels =
        [
            .. (temporaryEffects?.ActiveEffects ?? []).Select((effect, index) => new TemporaryEffectButtonViewModel(effect, index, localizationProvider, metricPrefixFormatter)),
        ];
    }

    public string DefinitionId { get; }

    /// <summary>Tells fighters of one kind apart; empty outside a battle.</summary>
    public string LocalId { get; }

    public string DisplayName { get; }

    public string FactionIconPath { get; }

    public string WeaknessFactionIconPath { get; }

    public string HealthStatValue { get; }

    public string AttackStatValue { get; }

    /// <summary>Enemies keep their numbers to themselves.</summary>
    public bool HasStats { get; }

    public IReadOnlyList<AbilityTooltipIconViewModel> AbilityTooltipIconViewModels { get; }

    public IReadOnlyList<TemporaryEffectButtonViewModel> TemporaryEffectButtonViewModels { get; }

    public bool HasTemporaryEffects => TemporaryEffectButtonViewModels.Count > 0;

    /// <summary>
    /// Compares enum values, so the cut follows the numbering of SlotId, and LastShownSlot itself
    /// stays in. A null dictionary gives an empty sequence.
    /// </summary>
    public static IEnumerable<AbilityDefinition> RemoveHiddenSlots(IReadOnlyDictionary<SlotId, AbilityDefinition>? abilities) =>
        abilities?.Where(pair => pair.Key <= LastShownSlot).Select(pair => pair.Value) ?? [];

    /// <summary>Whoever lives never shows 0.</summary>
    public static FixedPoint CapCurrentHealthMinimumIfNecessary(FixedPoint health) => health > 0 && health < 1 ? 1 : health;

    string Write(FixedPoint value) => _metricPrefixFormatter.Truncate3MainDigits((int)value);
}
