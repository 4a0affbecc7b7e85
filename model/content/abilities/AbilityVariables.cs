namespace Corvel.Model.Ged;

/// <summary>The names under which the conditions of abilities see an event of the battle.</summary>
public static partial class AbilityVariables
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

    static string Named(string format, string name) => string.Format(null, format, name);
}
