namespace Corvel.Model.Ged;

/// <summary>Finds when a feature opens.</summary>
public interface IFeatureUnlockDefinitionProvider
{
    FeatureUnlockDefinition GetDefinition(FeatureUnlock feature);
}
