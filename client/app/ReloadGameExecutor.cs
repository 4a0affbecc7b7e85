namespace Corvel;

/// <summary>Starts the game anew, or ends it, from any screen below it.</summary>
public sealed class ReloadGameExecutor : Component, IClientCommandExecutor
{
    /// <summary>None where no game runs that could start anew.</summary>
    [Inject(optional: true)] IReloadGame? _reloader = null;

    [Inject(optional: true)] SaveFolder? _saves = null;

    [Inject] IocContainer _iocContainer = null!;

    public void ReloadGame(ReloadGameCommand command) => _reloader?.ReloadGameAfterExceptionAsync();

    public void BeginAnew(BeginAnewCommand command)
    {
        try
        {
            _saves!.BeginAnew();
            _reloader?.ReloadGameAfterExceptionAsync();
        }
        catch (Exception exception) when (Disk.IsRefusal(exception))
        {
            Log.Error("The player could not begin anew", exception);
            ErrorCanvas.Of(_iocContainer).Open(new SaveException(SaveProblem.Immovable, exception), _saves!.Path);
        }
    }

    public void Quit(QuitGameCommand command) => World.Current.Quit();
}
