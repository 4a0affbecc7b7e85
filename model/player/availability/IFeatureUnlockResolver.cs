namespace Corvel.Model;

/// <summary>Tells which features are open to the player.</summary>
public interface IFeatureUnlockResolver
{
    bool IsFeatureUnlocked(FeatureUnlock feature);

    bool IsFeatureUnlocked(string feature);

    bool IsFeatureMasterEnabled(FeatureUnlock feature);

    bool IsFeatureMasterEnabled(string feature);
}
