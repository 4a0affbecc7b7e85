namespace Corvel.Model.Battle.Ability;

using System.Globalization;

/// <summary>
/// What a rule may ask at the place where it stands. The battle answers these names, the content is checked against them, and
/// "benchmarks -- rules" lists them.
/// </summary>
public sealed record RuleNames
{
    /// <summary>Everything that rules can ask of a fighter, beside what it is.</summary>
    public static IReadOnlyList<string> OfFighter { get; } =
        [.. BattleVariable.OfFighters.Select(variable => variable.Name), .. BattleVariable.OfEffects.Select(variable => variable.Name)];

    public static IReadOnlyList<string> OfKind { get; } = [.. BattleVariable.OfKinds.Select(variable => variable.Name)];

    public static IReadOnlyList<string> OfGem { get; } = [.. BattleVariable.OfGems.Select(variable => variable.Name)];

    static readonly RuleNames BetweenFighters = new()
    {
        Fighters = [AbilityVariables.ActingEntityFormat, AbilityVariables.ReactionSourceFormat],
        Kinds = [AbilityVariables.ActingEntityFormat, AbilityVariables.ReactionSourceFormat],
    };

    static readonly RuleNames OfTurns = new() { Values = new() { ["AnyWaveEnemy.HasFullMana"] = false } };

    /// <summary>
    /// What the condition of a trigger may ask, beside "Source.LocalId", the ability's owner. The end of the player's turn
    /// knows nobody: an ability that answers it has no condition.
    /// </summary>
    public static IReadOnlyDictionary<TriggerId, RuleNames> OfEvents { get; } = new OrderedDictionary<TriggerId, RuleNames>
    {
        [TriggerId.PlayerTurnStarted] = OfTurns,
        [TriggerId.MatchCreated] = new()
        {
            Values = new() { ["MatchColor"] = 0, ["MatchType"] = 0, ["MatchSize"] = 0, ["CascadeNumber"] = 0 },
            Methods = ["Match.HasGemAbilityOwnerLocalId"],
        },
        [TriggerId.EnemyTurnStarted] = OfTurns,
        [TriggerId.EnemyWaveStarted] = new()
        {
            Values = new() { ["WaveNumber"] = 0, ["IsBossWave"] = false },
            Methods = ["AnyWaveEnemy.HasTag"],
        },
        [TriggerId.EnemyTurnEnded] = OfTurns,
        [TriggerId.EntityDamaged] = new()
        {
            Fighters = [AbilityVariables.ReactionSourceFormat],
            Kinds = BetweenFighters.Kinds,
            Values = new([
                new("TriggeredByGems", false), new("ReactionSource.ReceivedDamage", 0),
                .. BattleVariable.OfDamage.Select(variable => KeyValuePair.Create(AbilityVariables.ReactionSourceProperty(variable.Name), variable.Neutral)),
            ]),
            Methods = ["Projectile.HasGemAbilityOwnerLocalId"],
        },
        [TriggerId.EntityHealed] = BetweenFighters with
        {
            Values = new() { ["ReactionSource.HealingAmount"] = 0, ["ReactionSource.ResultingHealth"] = 0 },
        },
        [TriggerId.ActionTimerChanged] = BetweenFighters with
        {
            Values = new() { ["ReactionSource.TimerDifference"] = 0, ["ReactionSource.TimerResult"] = 0 },
        },
        [TriggerId.EnemySummoned] = BetweenFighters,
        [TriggerId.TemporaryEffectChanged] = BetweenFighters with
        {
            Values = new(((string[])["IsPositive", "IsNegative", .. Enum.GetNames<TemporaryEffectStatus>(), .. Enum.GetNames<TemporaryEffectId>()])
                .Select(name => KeyValuePair.Create(AbilityVariables.TemporaryEffectEventProperty(name), (Value)false))),
        },
        [TriggerId.ActivatedAbilityExecuted] = new()
        {
            Fighters = [AbilityVariables.ReactionSourceFormat],
            Kinds = [AbilityVariables.ReactionSourceFormat],
        },
    };

    /// <summary>What the condition of a group of effects may ask: of the owner, and of whom or what the group before aimed at.</summary>
    public static RuleNames OfGroups { get; } = new()
    {
        Fighters = [AbilityVariables.SourceFormat, AbilityVariables.PreviousEffectTargetFormat],
        Kinds = [AbilityVariables.SourceFormat, AbilityVariables.PreviousEffectTargetFormat],
        Gems = [AbilityVariables.PreviousEffectTargetFormat],
    };

    /// <summary>What the rules may ask that prefer some targets. Only foes have the three values.</summary>
    public static RuleNames OfTargets { get; } = new()
    {
        Fighters = ["{0}"],
        Gems = ["Gem.{0}"],
        Values = new() { ["CanAttack"] = false, ["ActionTimer"] = 0, ["IntendsToUseAbility"] = false },
    };

    /// <summary>Where fighters stand, such as "Source.{0}", with all that <see cref="OfFighter"/> lists and the method HasTag.</summary>
    public IReadOnlyList<string> Fighters { get; init; } = [];

    /// <summary>Where something stands of which rules can ask what it is.</summary>
    public IReadOnlyList<string> Kinds { get; init; } = [];

    public IReadOnlyList<string> Gems { get; init; } = [];

    /// <summary>What is told besides, with a value of the same type.</summary>
    public OrderedDictionary<string, Value> Values { get; init; } = [];

    /// <summary>They take one text and answer true or false.</summary>
    public IReadOnlyList<string> Methods { get; init; } = [];

    /// <summary>Answers a rule as if nobody were there: to find out whether it can be answered at all.</summary>
    public ExpressionEvaluator CreateTrial()
    {
        var evaluator = new ExpressionEvaluator().AddEnum<FactionColor>().AddEnum<MatchType>().AddEnum<DamageCriticalityState>();
        foreach (var format in Gems)
            evaluator.SetNullGemVariables(format);
        foreach (var format in Fighters)
            evaluator.SetNullEntityVariables(format);
        foreach (var format in Kinds)
            evaluator.SetVariable(default(BattleKind), format);
        foreach (var (name, value) in Values)
            evaluator.SetVariable(name, value);
        foreach (var method in Methods)
            evaluator.SetMethod(method, static _ => false);
        return evaluator;
    }

    /// <summary>All names but the methods, written out.</summary>
    public IEnumerable<string> WriteOut() =>
    [
        .. Fighters.SelectMany(format => OfFighter.Select(name => Write(format, name))),
        .. Kinds.SelectMany(format => OfKind.Select(name => Write(format, name))),
        .. Gems.SelectMany(format => OfGem.Select(name => Write(format, name))),
        .. Values.Keys,
    ];

    static string Write(string format, string name) => string.Format(CultureInfo.InvariantCulture, format, name);
}
