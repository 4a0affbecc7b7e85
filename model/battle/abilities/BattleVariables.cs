namespace Corvel.Model;

using Corvel.Model.Battle.Ability;
using Corvel.Model.Battle.Ability.TemporaryEffects;
using Corvel.Model.Battle.Entity;
using Corvel.Model.Battle.Match3;
using Corvel.Model.Ged;
using Orlend.Sdk.Extensions;
using Orlend.Sdk.Math;
using Orlend.Sdk.MissionManagement.Evaluation;

/// <summary>
/// Shows fighters, gems and temporary effects to the rules of abilities. Where there is none, the same names get neutral
/// values, so that a rule never fails for want of a target.
/// </summary>
public static partial class CommonModelExtensions
{
    static readonly TemporaryEffectId[] s_temporaryEffects = Enum.GetValues<TemporaryEffectId>();

    /// <param name="format">Where the names go, such as "Source.{0}"; null leaves them bare.</param>
    public static void SetVariable(this ExpressionEvaluator evaluator, IBattleEntity entity, string? format)
    {
        evaluator.ThrowIfNull(nameof(evaluator));
        entity.ThrowIfNull(nameof(entity));
        evaluator.AddEnum<FactionColor>();
        var names = BattleVariableNames.For(format);
        evaluator.SetVariable(names.LocalId, entity.LocalId);
        evaluator.SetVariable(names.Faction, (long)entity.Faction);
        evaluator.SetVariable(names.IsAlive, entity.IsAlive);
        evaluator.SetVariable(names.IsDistracting, entity.IsDistracting);
        evaluator.SetVariable(names.IsHiding, entity.IsHiding);
        evaluator.SetVariable(names.MaxHealth, entity.MaxHealth);
        evaluator.SetVariable(names.CurrentHealth, entity.CurrentHealth);
        evaluator.SetVariable(names.CurrentAttack, entity.CurrentAttack);
        evaluator.SetVariable(names.CriticalChance, entity.CriticalChance);
        evaluator.SetVariable(names.CriticalMultiplier, entity.CriticalMultiplier);
        evaluator.SetVariable(names.CanHaveMana, entity.CanHaveMana);
        evaluator.SetVariable(names.MaxMana, new FixedPoint(entity.CanHaveMana ? entity.MaxMana : 1));
        evaluator.SetVariable(names.CurrentMana, new FixedPoint(entity.CurrentMana));

        if (entity.TemporaryEffectController is { } controller)
            evaluator.SetVariable(controller, format);
        else
            evaluator.SetNullTemporaryEffectControllerVariables(format);
        evaluator.ReplaceMethod(names.HasTag, tag => entity.Tags?.Contains((string?)tag, StringComparer.OrdinalIgnoreCase) ?? false);
    }

    public static void SetNullEntityVariables(this ExpressionEvaluator evaluator, string? format)
    {
        evaluator.ThrowIfNull(nameof(evaluator));
        evaluator.AddEnum<FactionColor>();
        var names = BattleVariableNames.For(format);
        evaluator.SetVariable(names.LocalId, "");
        evaluator.SetVariable(names.Faction, 0);
        evaluator.SetVariable(names.IsAlive, false);
        evaluator.SetVariable(names.IsDistracting, false);
        evaluator.SetVariable(names.IsHiding, false);
        evaluator.SetVariable(names.MaxHealth, new FixedPoint(1)); // rules divide by it
        evaluator.SetVariable(names.CurrentHealth, default(FixedPoint));
        evaluator.SetVariable(names.CurrentAttack, default(FixedPoint));
        evaluator.SetVariable(names.CriticalChance, default(FixedPoint));
        evaluator.SetVariable(names.CriticalMultiplier, default(FixedPoint));
        evaluator.SetVariable(names.CanHaveMana, false);
        evaluator.SetVariable(names.MaxMana, new FixedPoint(1));
        evaluator.SetVariable(names.CurrentMana, default(FixedPoint));

        evaluator.SetNullTemporaryEffectControllerVariables(format);
        evaluator.ReplaceMethod(names.HasTag, static _ => false);
    }

    public static void SetVariable(this ExpressionEvaluator evaluator, ITemporaryEffectController controller, string? format)
    {
        evaluator.ThrowIfNull(nameof(evaluator));
        controller.ThrowIfNull(nameof(controller));
        var names = BattleVariableNames.For(format);
        TemporaryEffectId? lastChanged =
            controller.HasLastEffect && EnumExtensions.TryParseMember(controller.LastEffectChanged, out TemporaryEffectId last)
                ? last
                : null;
        for (var i = 0; i < s_temporaryEffects.Length; i++)
        {
            evaluator.SetVariable(names.HasTemporaryEffect[i], controller.HasTemporaryEffect(s_temporaryEffects[i]));
            evaluator.SetVariable(names.LastTemporaryEffectChanged[i], s_temporaryEffects[i] == lastChanged);
        }
        evaluator.SetVariable(names.TemporaryEffectCount, controller.ActiveEffects.Count);
        evaluator.SetVariable(names.PositiveTemporaryEffectCount, controller.PositiveEffectCount());
        evaluator.SetVariable(names.NegativeTemporaryEffectCount, controller.NegativeEffectCount());
        evaluator.SetVariable(names.HasLastTemporaryEffectChanged, controller.HasLastEffect);
    }

    public static void SetNullTemporaryEffectControllerVariables(this ExpressionEvaluator evaluator, string? format)
    {
        evaluator.ThrowIfNull("");
        var names = BattleVariableNames.For(format);
        for (var i = 0; i < s_temporaryEffects.Length; i++)
        {
            evaluator.SetVariable(names.HasTemporaryEffect[i], false);
            evaluator.SetVariable(names.LastTemporaryEffectChanged[i], false);
        }
        evaluator.SetVariable(names.TemporaryEffectCount, 0);
        evaluator.SetVariable(names.PositiveTemporaryEffectCount, 0);
        evaluator.SetVariable(names.NegativeTemporaryEffectCount, 0);
        evaluator.SetVariable(names.HasLastTemporaryEffectChanged, false);
    }

    public static void SetVariable(this ExpressionEvaluator evaluator, Gem gem, string? format)
    {
        evaluator.ThrowIfNull("");
        evaluator.AddEnum<FactionColor>();
        var names = BattleVariableNames.For(format);
        evaluator.SetVariable(names.Faction, (long)gem.Faction);
        evaluator.SetVariable(names.IsActivated, gem.IsActivated);
        evaluator.SetVariable(names.IsEmpowered, gem.IsEmpowered);
        evaluator.SetVariable(names.IsCracked, gem.IsCracked);
        evaluator.SetVariable(names.IsAbilityOwner, gem.IsAbilityOwner);
    }

    public static void SetNullGemVariables(this ExpressionEvaluator evaluator, string? format)
    {
        evaluator.ThrowIfNull("");
        evaluator.AddEnum<FactionColor>();
        var names = BattleVariableNames.For(format);
        evaluator.SetVariable(names.Faction, 0);
        evaluator.SetVariable(names.IsActivated, false);
        evaluator.SetVariable(names.IsEmpowered, false);
        evaluator.SetVariable(names.IsCracked, false);
        evaluator.SetVariable(names.IsAbilityOwner, false);
    }

    /// <summary>The evaluator refuses a second method of a name, but the same rules meet one fighter after the other.</summary>
    static void ReplaceMethod(this ExpressionEvaluator evaluator, string name, Func<Value, Value> method)
    {
        evaluator.TryRemoveMethod(name);
        evaluator.SetMethod(name, method);
    }
}
