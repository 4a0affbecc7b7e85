namespace Corvel.Model;

public static partial class CommonModelExtensions
{
    public static void ThrowIfLocked(this IFeatureUnlockResolver featureUnlockResolver, FeatureUnlock feature)
    {
        featureUnlockResolver.ThrowIfNull("");
        if (!featureUnlockResolver.IsFeatureUnlocked(feature))
            throw new InvalidOperationException($"{feature} is locked.");
    }
}
