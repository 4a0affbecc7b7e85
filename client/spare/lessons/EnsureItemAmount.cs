/*
 * Raises amounts but never lowers them: for "Coins(100)", a player with 40 is set to 100, and one
 * with 150 gets no command.
 */
namespace Corvel.Tutorial;

/// <summary>Whoever has less gets as much: "Coins(100),Dust(5)".</summary>
public sealed class EnsureItemAmount : PlayerStep
{
    protected override IEnumerable<IModelCommand> CreateCommands() =>
        from item in ToAmounts(Param1)
        where Player.MainInventory.GetAmountWithDefinitionId(item.Id) < item.Amount
        select new TutorialSetItemAmountCommand(Player.MainInventory, item.Id, item.Amount);
}
