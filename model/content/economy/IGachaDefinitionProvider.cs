namespace Corvel.Model.Ged;

/// <summary>Finds gachas and their pools.</summary>
public interface IGachaDefinitionProvider
{
    GachaDefinition GetGachaDefinitionWithId(string id);

    /// <summary>The first pool of that name that is open at that time.</summary>
    GachaPoolDefinition GetGachaPoolDefinitionWithPoolName(string poolName, IAvailabilityResolverModel resolverModel, long time);
}
