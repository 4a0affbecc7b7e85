namespace Corvel.Tutorial;

/// <summary>The player needs another tutorial no more.</summary>
public sealed class MarkTutorialCompleted : PlayerStep
{
    protected override IEnumerable<IModelCommand> CreateCommands() => [new SetTutorialCheckpointCommand(Player.MainInventory, Param1, TutorialController.Completed)];
}
