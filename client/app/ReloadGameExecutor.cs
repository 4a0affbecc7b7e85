namespace Corvel;

/// <summary>Starts the game anew, or ends it, from any screen below it.</summary>
public sealed class ReloadGameExecutor : Component, IClientCommandExecutor
{
    /// <summary>None where no game runs that could start anew.</summary>
    [Inject(optional: true)] IReloadGame? _reloader = null;

    [Inject(optional: true)] SaveFolder? _saves = null;

    public void ReloadGame(ReloadGameCommand command) => _reloader?.ReloadGameAfterExceptionAsync();

    public void BeginAnew(BeginAnewCommand command)
    {
        _saves!.BeginAnew();
        _reloader?.ReloadGameAfterExceptionAsync();
    }

    public void Quit(QuitGameCommand command) => World.Current.Quit();
}
