namespace Corvel.Model.Battle.Ability;

using System.Collections.Frozen;

/// <summary>One value of a fighter, of the effects on it or of a gem that rules can read.</summary>
/// <param name="Neutral">What rules read where there is none, so that no rule fails for want of a target.</param>
sealed record BattleVariable<T>(string Name, Func<T, Value> Read, Value Neutral);

/// <summary>What stands under a name: a fighter of either side, a gem or, with all false, nothing.</summary>
readonly record struct BattleKind(bool IsCharacter, bool IsEnemy, bool IsGem, bool NotNull);

/// <summary>What damage did to its target: one hit of an ability, or all gems of a row together.</summary>
readonly record struct DamageSeen(
    FixedPoint MaxHealth,
    FixedPoint HealthBefore,
    FixedPoint HealthAfter,
    FixedPoint ShieldBefore,
    FixedPoint ShieldAfter);

/// <summary>Everything that rules can read of the things on the battlefield.</summary>
static class BattleVariable
{
    public static readonly BattleVariable<IBattleEntity>[] OfFighters =
    [
        new("LocalId", fighter => fighter.LocalId, ""),
        new("Faction", fighter => (long)fighter.Faction, 0),
        new("IsAlive", fighter => fighter.IsAlive, false),
        new("IsDistracting", fighter => fighter.IsDistracting, false),
        new("IsHiding", fighter => fighter.IsHiding, false),
        new("MaxHealth", fighter => fighter.MaxHealth, new FixedPoint(1)), // rules divide by it
        new("CurrentHealth", fighter => fighter.CurrentHealth, default(FixedPoint)),
        new("CurrentAttack", fighter => fighter.CurrentAttack, default(FixedPoint)),
        new("CriticalChance", fighter => fighter.CriticalChance, default(FixedPoint)),
        new("CriticalMultiplier", fighter => fighter.CriticalMultiplier, default(FixedPoint)),
        new("CanHaveMana", fighter => fighter.CanHaveMana, false),
        new("MaxMana", fighter => new FixedPoint(fighter.CanHaveMana ? fighter.MaxMana : 1), new FixedPoint(1)),
        new("CurrentMana", fighter => new FixedPoint(fighter.CurrentMana), default(FixedPoint)),
    ];

    public static readonly BattleVariable<BattleKind>[] OfKinds =
    [
        new("IsCharacter", kind => kind.IsCharacter, false),
        new("IsEnemy", kind => kind.IsEnemy, false),
        new("IsGem", kind => kind.IsGem, false),
        new("NotNull", kind => kind.NotNull, false),
    ];

    /// <summary>The neutral values are never read: without damage nobody answers it.</summary>
    public static readonly BattleVariable<DamageSeen>[] OfDamage =
    [
        new("BeforeHealthNormalized", seen => seen.HealthBefore / seen.MaxHealth, default(FixedPoint)),
        new("AfterHealthNormalized", seen => seen.HealthAfter / seen.MaxHealth, default(FixedPoint)),
        new("BeforeShieldDurability", seen => seen.ShieldBefore, default(FixedPoint)),
        new("AfterShieldDurability", seen => seen.ShieldAfter, default(FixedPoint)),
    ];

    public static readonly BattleVariable<ITemporaryEffectController>[] OfEffects =
    [
        .. Enum.GetValues<TemporaryEffectId>().Select(HasEffect),
        .. Enum.GetNames<TemporaryEffectId>().Select(WasLastChanged),
        new("TemporaryEffectCount", effects => effects.ActiveEffects.Count, 0),
        new("PositiveTemporaryEffectCount", effects => effects.PositiveEffectCount(), 0),
        new("NegativeTemporaryEffectCount", effects => effects.NegativeEffectCount(), 0),
        new("HasLastTemporaryEffectChanged", effects => effects.HasLastEffect, false),
    ];

    public static readonly BattleVariable<Gem>[] OfGems =
    [
        new("Faction", gem => (long)gem.Faction, 0),
        new("IsActivated", gem => gem.IsActivated, false),
        new("IsEmpowered", gem => gem.IsEmpowered, false),
        new("IsCracked", gem => gem.IsCracked, false),
        new("IsAbilityOwner", gem => gem.IsAbilityOwner, false),
    ];

    /// <summary>For rules that read only a few of the values.</summary>
    public static FrozenDictionary<string, BattleVariable<T>> ByName<T>(this BattleVariable<T>[] variables, string prefix = "") =>
        variables.ToFrozenDictionary(variable => prefix + variable.Name);

    static BattleVariable<ITemporaryEffectController> HasEffect(TemporaryEffectId id) =>
        new($"HasTemporaryEffect.{id}", effects => effects.HasTemporaryEffect(id), false);

    static BattleVariable<ITemporaryEffectController> WasLastChanged(string name) =>
        new($"LastTemporaryEffectChanged.{name}", effects => effects.HasLastEffect && effects.LastEffectChanged == name, false);
}
