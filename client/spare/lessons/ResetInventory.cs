namespace Corvel.Tutorial;

/// <summary>Sets the amounts of what the player has.</summary>
public sealed class ResetInventory : PlayerStep
{
    protected override IEnumerable<IModelCommand> CreateCommands() =>
        from item in ToAmounts(Param1)
        where Player.MainInventory.Entries.Any(entry => entry.DefinitionId == item.Id)
        select new TutorialSetItemAmountCommand(Player.MainInventory, item.Id, item.Amount);
}
