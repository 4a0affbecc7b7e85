namespace Corvel.Tutorial;

/// <summary>Puts the player's things in order for what comes next. A step that is run again changes nothing more.</summary>
public abstract class PlayerStep : TutorialStepBase
{
    [Inject] CommandPipeline _commandPipeline = null!;

    [Inject]
    protected PlayerModel Player { get; private set; } = null!;

    public sealed override Task ExecuteAsync(CancellationToken token)
    {
        foreach (var command in CreateCommands()) _commandPipeline.ExecuteCommand(command);
        return Task.CompletedTask;
    }

    /// <summary>Each is made when those before it have been carried out.</summary>
    protected abstract IEnumerable<IModelCommand> CreateCommands();
}
