/*
 * Carries the settings for summoning an enemy and turns their tag text into a set on demand.
 * Values arrive either through the long constructor, which validates them at once, or through the
 * init setters after the parameterless one, in which case the caller runs ThrowIfInvalid.
 */
namespace Corvel.Model.Ged.Ability;

using Newtonsoft.Json;

/// <summary>Calls one of the enemies that carry the tags, at a level that follows from the effect's target.</summary>
public sealed class SummonEnemyEffectDefinition : IValidData
{
    const char TagSeparator = ' ';

    readonly Lazy<IReadOnlySet<string>> _tags;

    /// <summary>
    /// The text is split at the first read of Tags, not here, because init setters run after this
    /// constructor and TagText is still at its default. The result is then kept.
    /// </summary>
    public SummonEnemyEffectDefinition() => _tags = new(() => new OrderedSet<string>(TagText.Split(TagSeparator)));

    /// <summary>
    /// Chaining to this() is what creates _tags; without it, Tags would fail on a null field.
    /// </summary>
    public SummonEnemyEffectDefinition(
        FixedPoint targetLevelMultiplier,
        int targetLevelOffset,
        bool isObjective,
        bool prioritizeSummonerPosition,
        int initialAttackTimer,
        string tagString) : this()
    {
        TargetLevelMultiplier = targetLevelMultiplier;
        TargetLevelOffset = targetLevelOffset;
        IsObjective = isObjective;
        PrioritizeSummonerPosition = prioritizeSummonerPosition;
        InitialAttackTimer = initialAttackTimer;
        TagText = tagString;
        ThrowIfInvalid();
    }

    public FixedPoint TargetLevelMultiplier { get; init; }

    public int TargetLevelOffset { get; init; }

    public bool IsObjective { get; init; }

    /// <summary>The newcomer rather takes the place of an enemy that calls it.</summary>
    public bool PrioritizeSummonerPosition { get; init; }

    public int InitialAttackTimer { get; init; }

    [JsonProperty("SummonTags")]
    public string TagText { get; init; } = "";

    [JsonIgnore]
    public IReadOnlySet<string> Tags => _tags.Value;

    public void ThrowIfInvalid()
    {
        const string place = $" at {nameof(SummonEnemyEffectDefinition)}";
        TargetLevelMultiplier.ThrowIfNotPositive(nameof(TargetLevelMultiplier) + place);
        InitialAttackTimer.ThrowIfNotPositive(nameof(InitialAttackTimer) + place);
        TagText.ThrowIfNull("_tagString" + place);
    }
}
