namespace Corvel.Model;

public static partial class CommonModelExtensions
{
    public static void ThrowIfLocked(this IFeatureUnlockResolver featureUnlockResolver, FeatureUnlock feature)
    {
        featureUnlockResolver.ThrowIfNull("");
        if (!featureUnlockResolver.IsFeatureUnlocked(feature))
            throw new InvalidOperationException($"{feature} is locked.");
    }

    /// <summary>Names the command that may not be carried out.</summary>
    public static void ThrowIfLocked(this IFeatureUnlockResolver featureUnlockResolver, FeatureUnlock feature, string command)
    {
        featureUnlockResolver.ThrowIfNull("");
        if (!featureUnlockResolver.IsFeatureUnlocked(feature))
            throw new InvalidOperationException($"{feature} is locked {command} cant be executed!");
    }
}
