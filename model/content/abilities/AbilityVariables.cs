namespace Corvel.Model.Ged;

using System.Globalization;

/// <summary>Shows the events of a battle to the conditions of abilities, and fixes the names that those use.</summary>
public static class AbilityVariables
{
    public const string SourceFormat = "Source.{0}";
    public const string ReactionSourceFormat = "ReactionSource.{0}";
    public const string ActingEntityFormat = "ActingEntity.{0}";
    public const string PreviousEffectTargetFormat = "PreviousEffectTarget.{0}";
    public const string TemporaryEffectEventFormat = "TemporaryEffectEvent.{0}";
    public const string AnyWaveEnemy = "AnyWaveEnemy.{0}";
    public const string MatchFormat = "Match.{0}";
    public const string ProjectileFormat = "Projectile.{0}";

    public const string HasTag = "HasTag";
    public const string IsCharacter = "IsCharacter";
    public const string IsEnemy = "IsEnemy";
    public const string IsGem = "IsGem";
    public const string NotNull = "NotNull";
    public const string HasFullMana = "HasFullMana";
    public const string TriggeredByGems = "TriggeredByGems";
    public const string HasGemAbilityOwnerLocalId = "HasGemAbilityOwnerLocalId";
    public const string CascadeNumberFormat = "CascadeNumber";

    public const string PreviousEffectTargetNotNull = "PreviousEffectTarget.NotNull";

    const string MatchHasOwner = "Match." + HasGemAbilityOwnerLocalId;
    internal const string ProjectileHasOwner = "Projectile." + HasGemAbilityOwnerLocalId;
    const string AnyWaveEnemyHasFullMana = "AnyWaveEnemy." + HasFullMana;

    static readonly (TemporaryEffectId Id, string Name)[] EffectVariables = EventVariables<TemporaryEffectId>();
    static readonly (TemporaryEffectStatus Status, string Name)[] StatusVariables = EventVariables<TemporaryEffectStatus>();

    /// <summary>A variable of the ability's owner.</summary>
    public static string SourceProperty(string propName) => Named(SourceFormat, propName);

    /// <summary>A variable of the one who acted.</summary>
    public static string ActingEntityProperty(string propName) => Named(ActingEntityFormat, propName);

    /// <summary>A variable of the one to whom the event happened.</summary>
    public static string ReactionSourceProperty(string propName) => Named(ReactionSourceFormat, propName);

    public static string PreviousEffectTargetProperty(string propName) => Named(PreviousEffectTargetFormat, propName);

    public static string AnyWaveEnemyMethod(string methodName) => Named(AnyWaveEnemy, methodName);

    public static string AnyWaveEnemyProperty(string propName) => Named(AnyWaveEnemy, propName);

    public static string TemporaryEffectEventProperty(string propName) => Named(TemporaryEffectEventFormat, propName);

    /// <summary>Tells what kind of fighter the entity is, or that there is none.</summary>
    public static void AddBattleEntityTypePropertiesToExpressionEvaluator(
        IBattleEntity? entity, ExpressionEvaluator evaluator, string format) =>
        evaluator.SetVariable(
            new BattleKind(entity is CharacterBattleModel, entity is EnemyBattleModel, IsGem: false, entity is not null), format);

    public static void AddGemEntityTypePropertiesToExpressionEvaluator(this ExpressionEvaluator evaluator, string format) =>
        evaluator.SetVariable(new BattleKind(IsCharacter: false, IsEnemy: false, IsGem: true, NotNull: true), format);

    /// <summary>Gives every name of an entity or a gem a neutral value, so that rules without a target still evaluate.</summary>
    public static void AddNullEntityTypePropertiesToExpressionEvaluator(this ExpressionEvaluator evaluator, string format)
    {
        evaluator.SetVariable(default(BattleKind), format);
        evaluator.SetNullEntityVariables(format);
        evaluator.SetNullGemVariables(format);
    }

    /// <param name="evaluator">Takes the variables; a new one does when there is none.</param>
    public static ExpressionEvaluator CreateTemporaryEffectEventExpressionEvaluator(
        IBattleEntity actingEntity,
        IBattleEntity reactionSource,
        TemporaryEffectStatus status,
        TemporaryEffectId effectId,
        ExpressionEvaluator? evaluator = null)
    {
        evaluator ??= new ExpressionEvaluator();
        evaluator.SetVariable(actingEntity, ActingEntityFormat);
        AddBattleEntityTypePropertiesToExpressionEvaluator(actingEntity, evaluator, ActingEntityFormat);
        evaluator.SetVariable(reactionSource, ReactionSourceFormat);
        AddBattleEntityTypePropertiesToExpressionEvaluator(reactionSource, evaluator, ReactionSourceFormat);

        var isPositive = effectId.IsPositiveEffect();
        evaluator.SetVariable("TemporaryEffectEvent.IsPositive", isPositive);
        evaluator.SetVariable("TemporaryEffectEvent.IsNegative", !isPositive);
        foreach (var (id, name) in EffectVariables)
            evaluator.SetVariable(name, id == effectId);
        foreach (var (each, name) in StatusVariables)
            evaluator.SetVariable(name, each == status);
        return evaluator;
    }

    /// <param name="evaluator">Takes the variables; a new one does when there is none.</param>
    public static ExpressionEvaluator CreateTurnPhaseExpressionEvaluator(
        bool anyEnemyHasFullMana, ExpressionEvaluator? evaluator = null) =>
        (evaluator ?? new ExpressionEvaluator()).SetVariable(AnyWaveEnemyHasFullMana, anyEnemyHasFullMana);

    /// <summary>Publishes a match to the conditions that answer it, in place of the match before.</summary>
    public static void AddMatchPropertiesToExpressionEvaluator(
        this ExpressionEvaluator evaluator, MatchMetadata match, int cascadeNumber)
    {
        evaluator.SetVariable("MatchColor", (long)match.MatchColor);
        evaluator.SetVariable("MatchType", (long)match.MatchType);
        evaluator.SetVariable("MatchSize", match.MatchSize);
        evaluator.SetVariable(CascadeNumberFormat, cascadeNumber);
        if (evaluator.MayRead(MatchHasOwner)) evaluator.AddMatchMethod(match);
    }

    public static void AddProjectilePropertiesToExpressionEvaluator(
        this ExpressionEvaluator evaluator, IEnumerable<GemProjectile> projectiles) =>
        evaluator.ReplaceMethod(
            ProjectileHasOwner, localId => ProjectilesHaveGemAbilityOwnerLocalId(projectiles, (string?)localId));

    /// <summary>One of the matched gems carries the special gem with this id.</summary>
    public static bool MatchHasGemAbilityOwnerLocalId(MatchMetadata match, string? localId)
    {
        foreach (ref readonly var entry in match.MatchedGems.Entries)
        {
            if (entry.Value.GemAbilityOwner is { } owner && owner.LocalId == localId) return true;
        }
        return false;
    }

    public static bool ProjectilesHaveGemAbilityOwnerLocalId(IEnumerable<GemProjectile> projectiles, string? localId) =>
        localId is not null && projectiles.Any(projectile => projectile.IncludesGemAbilityOwnerLocalId(localId));

    /// <summary>Apart from its caller, which would else make room for the match at every call.</summary>
    static void AddMatchMethod(this ExpressionEvaluator evaluator, MatchMetadata match) =>
        evaluator.ReplaceMethod(MatchHasOwner, localId => MatchHasGemAbilityOwnerLocalId(match, (string?)localId));

    static (T Value, string Name)[] EventVariables<T>() where T : struct, Enum =>
        Array.ConvertAll(Enum.GetValues<T>(), value => (value, TemporaryEffectEventProperty(value.ToString())));

    static string Named(string format, string name) => string.Intern(string.Format(CultureInfo.InvariantCulture, format, name));
}
