/*
 * Holds one row for each effect id, with its sign, its update phase and the function that makes
 * it. ById indexes the rows of All, and Get and ThrowIfUnknown look ids up there. Create belongs
 * to a single row: it checks the arguments, packs them into one TemporaryEffectArguments and
 * passes that to Make.
 */
namespace Corvel.Model.Battle.Ability.TemporaryEffects;

using System.Collections.Frozen;
using static TemporaryEffectId;
using static TemporaryEffectsUpdatePhase;

/// <summary>What the rules know of a temporary effect. A new one needs an id, a row here and a class in "kinds".</summary>
/// <param name="Arguments">What abilities give it as Arg1, Arg2 and Arg3.</param>
public sealed record TemporaryEffectKind(
    TemporaryEffectId Id, bool IsPositive, TemporaryEffectsUpdatePhase UpdatePhase, string Arguments,
    Func<TemporaryEffectArguments, ITemporaryEffect> Make)
{
    const bool Good = true, Bad = false;
    const string Turns = "turns";

    /// <summary>
    /// The lambdas run only when an effect is made, so multipliers are read then and not when the
    /// table is built. Bravery and Weakness share a class and differ in the sign of the multiplier
    /// that they ask for.
    /// </summary>
    public static IReadOnlyList<TemporaryEffectKind> All { get; } =
    [
        new(Vulnerability, Bad, UpdateAfterRivalsPhase, "turns, true if the first does not count", given => new VulnerabilityTemporaryEffect(given)),
        new(Armor, Good, UpdateAfterRivalsPhase, Turns, given => new DamageTakenTemporaryEffect(given, given.GetNegativeMultiplier())),
        new(Shield, Good, UpdateAfterRivalsPhase, "share, of a stat such as MaxHealth, of the EffectSource or EffectTarget", given => new ShieldTemporaryEffect(given)),
        new(Dodge, Good, UpdateAfterRivalsPhase, "attacks", given => new DodgeTemporaryEffect(given)),
        new(Bravery, Good, UpdateAfterAlliesPhase, Turns, given => new AttackTemporaryEffect(given, given.GetPositiveMultiplier())),
        new(Weakness, Bad, UpdateAfterAlliesPhase, Turns, given => new AttackTemporaryEffect(given, given.GetNegativeMultiplier())),
        new(Regen, Good, UpdateAfterAlliesPhase, Turns, given => new RegenTemporaryEffect(given)),
        new(Poison, Bad, UpdateAfterAlliesPhase, Turns, given => new PoisonTemporaryEffect(given)),
        new(Fury, Good, UpdateAfterAlliesPhase, "more blows a turn", given => new FuryTemporaryEffect(given)),
        new(Distract, Bad, UpdateAfterRivalsPhase, Turns, given => new DistractTemporaryEffect(given)),
        new(Hide, Good, UpdateAfterRivalsPhase, Turns, given => new HideTemporaryEffect(given)),
        new(Thorns, Good, UpdateAfterRivalsPhase, "attacks", given => new ThornsTemporaryEffect(given)),
    ];

    /// <summary>
    /// Has to stay below All: static initializers run from top to bottom, and above it All would
    /// still be null.
    /// </summary>
    static readonly FrozenDictionary<TemporaryEffectId, TemporaryEffectKind> ById = All.ToFrozenDictionary(kind => kind.Id);

    /// <summary>
    /// A missing id yields null, as the rows are reference types, and that becomes the exception.
    /// ThrowIfUnknown makes the same lookup but throws InvalidOperationException instead.
    /// </summary>
    public static TemporaryEffectKind Get(TemporaryEffectId id) =>
        ById.GetValueOrDefault(id) ?? throw new ArgumentOutOfRangeException(nameof(id), id, "Unknown temporary effect");

    public ITemporaryEffect Create(
        IBattleEntity source,
        IBattleEntity target,
        AddTemporaryEffectDefinition definition,
        ICombatMultiplierProvider multiplierProvider,
        IReactionSystem reactionSystem)
    {
        source.ThrowIfNull(nameof(source));
        target.ThrowIfNull(nameof(target));
        multiplierProvider.ThrowIfNull(nameof(multiplierProvider));
        reactionSystem.ThrowIfNull(nameof(reactionSystem));
        // Make would build this row's class from whatever it is given, so a Poison definition
        // passed to the Armor row has to be stopped here.
        if (definition.TemporaryEffectId != Id)
        {
            throw new InvalidOperationException(
                $"{Id}TemporaryEffect was passed a wrong {nameof(TemporaryEffectId)} {definition.TemporaryEffectId}");
        }
        return Make(new TemporaryEffectArguments(source, target, definition, multiplierProvider, reactionSystem));
    }

    /// <summary>For abilities, which find out when they are built and not when they run.</summary>
    internal static void ThrowIfUnknown(TemporaryEffectId id)
    {
        // Asks the table and not the enum, so an id that is in the enum but has no row counts as
        // unknown too.
        if (!ById.ContainsKey(id))
            throw new InvalidOperationException($"No type matching {id}TemporaryEffect was found.");
    }
}
