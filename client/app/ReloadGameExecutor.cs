namespace Corvel;

/// <summary>Starts the game anew from any screen below it.</summary>
public sealed class ReloadGameExecutor : Component, IClientCommandExecutor
{
    [Inject] IReloadGame _reloader = null!;

    public void ReloadGame(ReloadGameCommand command) => _reloader.ReloadGameAfterExceptionAsync();
}
