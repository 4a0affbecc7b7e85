namespace Corvel;

/// <summary>Opens the page of the game's store from any screen below it.</summary>
public sealed class GameStoreExecutor : Component, IClientCommandExecutor
{
    public void OpenGameStoreUrl(OpenGameStoreCommand command) => command.OpenUrl(null);
}
