namespace Corvel.Model;

/// <summary>The features that open one by one.</summary>
public enum FeatureUnlock
{
    GachaPity = 38,
}
