namespace Corvel.Model;

public static class InventoryParser
{
    public static List<ItemAmountDefinition> ParseToItemDefinitions(string itemDefinitionsString, bool allowProperties) =>
        throw new NotImplementedException();
}
