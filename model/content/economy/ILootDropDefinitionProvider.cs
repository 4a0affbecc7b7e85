namespace Corvel.Model.Ged;

/// <summary>Finds loot drops and the rules that end a streak of bad luck.</summary>
public interface ILootDropDefinitionProvider
{
    LootDropDefinition? GetLootDropDefinitionWithId(string id);

    LootDropPityDefinition? GetLootDropPityDefinition(string id);
}
