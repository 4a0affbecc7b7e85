namespace Corvel.Model.Ged;

/// <summary>Finds equipment and how far it can be improved.</summary>
public interface IEquipmentItemDefinitionProvider
{
    EquipmentItemDefinition? GetEquipmentItemDefinitionWithId(string id);

    int GetEquipmentMaxLevel(Rarity rarity);
}
