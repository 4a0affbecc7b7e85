namespace Corvel.Model.Battle.Ability.TemporaryEffects;

using System.Collections.Frozen;
using static TemporaryEffectId;
using static TemporaryEffectsUpdatePhase;

public delegate ITemporaryEffect TemporaryEffectMaker(
    IBattleEntity source,
    IBattleEntity target,
    AddTemporaryEffectDefinition definition,
    IAbilitySystemContext context,
    ICombatMultiplierProvider multipliers,
    IReactionSystem reactions);

/// <summary>What the rules know of a temporary effect. A new one needs an id, a row here and a class in "kinds".</summary>
/// <param name="Arguments">What abilities give it as Arg1, Arg2 and Arg3.</param>
public sealed record TemporaryEffectKind(
    TemporaryEffectId Id, bool IsPositive, TemporaryEffectsUpdatePhase UpdatePhase, string Arguments, TemporaryEffectMaker Create)
{
    const bool Good = true, Bad = false;
    const string Turns = "turns";

    public static IReadOnlyList<TemporaryEffectKind> All { get; } =
    [
        new(Vulnerability, Bad, UpdateAfterRivalsPhase, "turns, true if the first does not count", (s, t, d, c, m, r) => new VulnerabilityTemporaryEffect(s, t, d, c, m, r)),
        new(Armor, Good, UpdateAfterRivalsPhase, Turns, (s, t, d, c, m, r) => new ArmorTemporaryEffect(s, t, d, c, m, r)),
        new(Shield, Good, UpdateAfterRivalsPhase, "share, of a stat such as MaxHealth, of the EffectSource or EffectTarget", (s, t, d, c, m, r) => new ShieldTemporaryEffect(s, t, d, c, m, r)),
        new(Dodge, Good, UpdateAfterRivalsPhase, "attacks", (s, t, d, c, m, r) => new DodgeTemporaryEffect(s, t, d, c, m, r)),
        new(Bravery, Good, UpdateAfterAlliesPhase, Turns, (s, t, d, c, m, r) => new BraveryTemporaryEffect(s, t, d, c, m, r)),
        new(Weakness, Bad, UpdateAfterAlliesPhase, Turns, (s, t, d, c, m, r) => new WeaknessTemporaryEffect(s, t, d, c, m, r)),
        new(Regen, Good, UpdateAfterAlliesPhase, Turns, (s, t, d, c, m, r) => new RegenTemporaryEffect(s, t, d, c, m, r)),
        new(Poison, Bad, UpdateAfterAlliesPhase, Turns, (s, t, d, c, m, r) => new PoisonTemporaryEffect(s, t, d, c, m, r)),
        new(Fury, Good, UpdateAfterAlliesPhase, "more blows a turn", (s, t, d, c, m, r) => new FuryTemporaryEffect(s, t, d, c, m, r)),
        new(Distract, Bad, UpdateAfterRivalsPhase, Turns, (s, t, d, c, m, r) => new DistractTemporaryEffect(s, t, d, c, m, r)),
        new(Hide, Good, UpdateAfterRivalsPhase, Turns, (s, t, d, c, m, r) => new HideTemporaryEffect(s, t, d, c, m, r)),
        new(Thorns, Good, UpdateAfterRivalsPhase, "attacks", (s, t, d, c, m, r) => new ThornsTemporaryEffect(s, t, d, c, m, r)),
    ];

    static readonly FrozenDictionary<TemporaryEffectId, TemporaryEffectKind> ById = All.ToFrozenDictionary(kind => kind.Id);

    public static TemporaryEffectKind Get(TemporaryEffectId id) =>
        ById.GetValueOrDefault(id) ?? throw new ArgumentOutOfRangeException(nameof(id), id, "Unknown temporary effect");

    /// <summary>For abilities, which find out when they are built and not when they run.</summary>
    internal static void ThrowIfUnknown(TemporaryEffectId id)
    {
        if (!ById.ContainsKey(id))
            throw new InvalidOperationException($"No type matching {id}TemporaryEffect was found.");
    }
}
