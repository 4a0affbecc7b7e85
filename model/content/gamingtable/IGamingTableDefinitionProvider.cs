namespace Corvel.Model.Ged;

/// <summary>Finds the seats of the gaming table.</summary>
public interface IGamingTableDefinitionProvider
{
    int GetTotalGamingTableSlotCount();

    /// <summary>Nothing when the table has no such seat.</summary>
    GamingTableSlotDefinition? GetGamingTableSlotDefinition(int index);
}
