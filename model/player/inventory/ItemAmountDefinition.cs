namespace Corvel.Model;

using Corvel.Model.Ged;

/// <summary>An amount of one item, as rewards, costs and prices state it. Costs are negative.</summary>
public sealed record ItemAmountDefinition(
    string DefinitionId, ItemType ItemType, long ItemAmount, Rarity Rarity, int Level) : IViewModel
{
    public const int UnspecifiedLevel = -1;
}
