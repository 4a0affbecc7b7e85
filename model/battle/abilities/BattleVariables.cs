namespace Corvel.Model;

/// <summary>
/// Shows fighters, gems and temporary effects to the rules of abilities. Where there is none, the same names get neutral
/// values, so that a rule never fails for want of a target.
/// </summary>
public static partial class CommonModelExtensions
{
    static readonly int[] AllIndices = [.. Enumerable.Range(0, BattleVariable.OfEffects.Length)];

    /// <param name="format">Where the names go, such as "Source.{0}"; null leaves them bare.</param>
    public static void SetVariable(this ExpressionEvaluator evaluator, IBattleEntity entity, string? format)
    {
        evaluator.ThrowIfNull(nameof(evaluator));
        entity.ThrowIfNull(nameof(entity));
        evaluator.AddColours();
        var names = BattleVariableNames.For(format);
        evaluator.SetAll(BattleVariable.OfFighters, names.OfFighters, entity);
        if (entity.TemporaryEffectController is { } controller)
            evaluator.SetVariable(controller, format);
        else
            evaluator.SetNullTemporaryEffectControllerVariables(format);
        if (evaluator.MayRead(names.HasTag)) evaluator.ReplaceTagMethod(names.HasTag, entity);
    }

    public static void SetNullEntityVariables(this ExpressionEvaluator evaluator, string? format)
    {
        evaluator.ThrowIfNull(nameof(evaluator));
        evaluator.AddColours();
        var names = BattleVariableNames.For(format);
        evaluator.SetAllNeutral(BattleVariable.OfFighters, names.OfFighters);
        evaluator.SetNullTemporaryEffectControllerVariables(format);
        evaluator.ReplaceMethod(names.HasTag, static _ => false);
    }

    public static void SetVariable(this ExpressionEvaluator evaluator, ITemporaryEffectController controller, string? format)
    {
        evaluator.ThrowIfNull(nameof(evaluator));
        controller.ThrowIfNull(nameof(controller));
        evaluator.SetAll(BattleVariable.OfEffects, BattleVariableNames.For(format).OfEffects, controller);
    }

    public static void SetNullTemporaryEffectControllerVariables(this ExpressionEvaluator evaluator, string? format)
    {
        evaluator.ThrowIfNull("");
        evaluator.SetAllNeutral(BattleVariable.OfEffects, BattleVariableNames.For(format).OfEffects);
    }

    public static void SetVariable(this ExpressionEvaluator evaluator, Gem gem, string? format)
    {
        evaluator.ThrowIfNull("");
        evaluator.AddColours();
        evaluator.SetAll(BattleVariable.OfGems, BattleVariableNames.For(format).OfGems, gem);
    }

    public static void SetNullGemVariables(this ExpressionEvaluator evaluator, string? format)
    {
        evaluator.ThrowIfNull("");
        evaluator.AddColours();
        evaluator.SetAllNeutral(BattleVariable.OfGems, BattleVariableNames.For(format).OfGems);
    }

    internal static void SetVariable(this ExpressionEvaluator evaluator, BattleKind kind, string format) =>
        evaluator.SetAll(BattleVariable.OfKinds, BattleVariableNames.For(format).OfKinds, kind);

    internal static void SetVariable(this ExpressionEvaluator evaluator, DamageSeen damage, string format) =>
        evaluator.SetAll(BattleVariable.OfDamage, BattleVariableNames.For(format).OfDamage, damage);

    /// <summary>Nobody knows what an evaluator of unknown rules will read.</summary>
    internal static bool MayRead(this ExpressionEvaluator evaluator, string name) =>
        evaluator is not KnownRulesEvaluator known || known.NamesRead.Contains(name);

    /// <summary>The evaluator refuses a second method of a name, but the same rules meet one fighter after the other.</summary>
    internal static void ReplaceMethod(this ExpressionEvaluator evaluator, string name, Func<Value, Value> method)
    {
        evaluator.TryRemoveMethod(name);
        evaluator.SetMethod(name, method);
    }

    /// <summary>As rules see tags: their case does not matter.</summary>
    internal static bool HasTag(this IBattleEntity entity, string? tag) =>
        entity.Tags?.Contains(tag, StringComparer.OrdinalIgnoreCase) ?? false;

    static void AddColours(this ExpressionEvaluator evaluator)
    {
        if (evaluator is not KnownRulesEvaluator) evaluator.AddEnum<FactionColor>();
    }

    static void SetAll<T>(this ExpressionEvaluator evaluator, BattleVariable<T>[] variables, string[] names, T subject)
    {
        foreach (var i in evaluator.IndicesRead(names))
            evaluator.SetVariable(names[i], variables[i].Read(subject));
    }

    static void SetAllNeutral<T>(this ExpressionEvaluator evaluator, BattleVariable<T>[] variables, string[] names)
    {
        foreach (var i in evaluator.IndicesRead(names))
            evaluator.SetVariable(names[i], variables[i].Neutral);
    }

    /// <summary>An evaluator of unknown rules is told everything.</summary>
    static ReadOnlySpan<int> IndicesRead(this ExpressionEvaluator evaluator, string[] names) =>
        evaluator is KnownRulesEvaluator known ? known.NamesRead.IndicesIn(names) : AllIndices.AsSpan(0, names.Length);

    /// <summary>Apart from its caller, which would else make room for the entity at every call.</summary>
    static void ReplaceTagMethod(this ExpressionEvaluator evaluator, string name, IBattleEntity entity) =>
        evaluator.ReplaceMethod(name, tag => entity.HasTag((string?)tag));
}
