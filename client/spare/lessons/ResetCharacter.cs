namespace Corvel.Tutorial;

/// <summary>Puts heroes back to their first level.</summary>
public sealed class ResetCharacter : PlayerStep
{
    protected override IEnumerable<IModelCommand> CreateCommands() => ToIds(Param1).Select(id => new TutorialResetCharacterCommand(Player.MainInventory, id));
}
