namespace Corvel.Model.Ged;

/// <summary>Finds links from outside the game.</summary>
public interface IDeeplinkDefinitionProvider
{
    /// <summary>Nothing when no link has the id.</summary>
    DeeplinkDefinition? GetDefinition(string id);
}
