/*
 * Builds one command from Param1 and the player as a whole.
 */
namespace Corvel.Tutorial;

public sealed class AddCharacterToTeam : PlayerStep
{
    protected override IEnumerable<IModelCommand> CreateCommands() => [new TutorialAddCharacterToTeamCommand(Player, Param1)];
}
