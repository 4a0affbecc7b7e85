/*
 * Builds the strings that pick one variant out of a family of battle effects, from a faction or a
 * temporary effect. EntityVfxManager creates its pools from three of the sets and later leases by
 * keys that the methods return, so both must spell a variant alike. Most set entries come from
 * those same methods, but the generic start and remove keys are written out by hand and must
 * follow any change to them.
 */
namespace Corvel.Battle;

/// <summary>The names by which the templates of battle effects tell their variants apart.</summary>
public static class BattleVfxVariables
{
    public const string EnemyKey = "Enemy", CharacterKey = "Character";
    public const string SummonSourceKey = "Summoner", SummonTargetKey = "Summoned";
    public const string ManaDecreaseKey = "Decrease";

    const string Buff = "Buff", Debuff = "Debuff";

    static readonly TemporaryEffectId[] Effects = Enum.GetValues<TemporaryEffectId>();

    public static IReadOnlySet<string> FactionColorKeys { get; } = Enum.GetNames<FactionColor>().ToHashSet();

    /// <summary>
    /// Thorns is the one effect with a mid-cascade key in this set. The set is built anew at each
    /// read.
    /// </summary>
    public static IReadOnlySet<string> TmpEffVfxVariantKeys =>
        new HashSet<string>(
        [
            $"{Buff}_Start", $"{Debuff}_Start",
            .. Effects.Select(GetTmpEffStartSpecificVariant),
            .. Effects.Select(GetTmpEffActivationVariant),
            GetTmpEffActivationMidCascadeVariant(TemporaryEffectId.Thorns),
            $"{Buff}_Remove", $"{Debuff}_Remove",
        ]);

    public static IReadOnlySet<string> TmpEffVfxPersistentVariantKeys => Effects.Select(GetTmpEffPersistenVariant).ToHashSet();

    public static IReadOnlySet<string> ManaAlterationVariantKeys =>
        new HashSet<string>([ManaDecreaseKey, .. Enum.GetValues<FactionColor>().Select(GetManaIncreaseVariant)]);

    public static string GetManaIncreaseVariant(FactionColor faction) => $"Increase_{faction}";

    public static string GetDefaultGemVariant(FactionColor faction) => $"Default_{faction}";

    public static string GetTmpEffStartSpecificVariant(TemporaryEffectId effectId) => $"{effectId}_Start";

    public static string GetTmpEffStartGenericVariant(TemporaryEffectId effectId) => $"{KindOf(effectId)}_Start";

    public static string GetTmpEffActivationVariant(TemporaryEffectId effectId) => $"{effectId}_Activation";

    public static string GetTmpEffActivationMidCascadeVariant(TemporaryEffectId effectId) => $"{effectId}_Activation_MidCascade";

    public static string GetTmpEffRemoveVariant(TemporaryEffectId effectId) => $"{KindOf(effectId)}_Remove";

    public static string GetTmpEffPersistenVariant(TemporaryEffectId effectId) => $"{effectId}_Persistent";

    /// <summary>
    /// A positive effect yields Buff_Start and Buff_Remove, any other Debuff_Start and
    /// Debuff_Remove.
    /// </summary>
    static string KindOf(TemporaryEffectId effectId) => effectId.IsPositiveEffect() ? Buff : Debuff;
}
