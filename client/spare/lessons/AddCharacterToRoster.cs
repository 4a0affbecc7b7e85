/*
 * Builds one command from Param1 and the player's main inventory.
 */
namespace Corvel.Tutorial;

public sealed class AddCharacterToRoster : PlayerStep
{
    protected override IEnumerable<IModelCommand> CreateCommands() => [new TutorialAddCharacterToRosterCommand(Player.MainInventory, Param1)];
}
