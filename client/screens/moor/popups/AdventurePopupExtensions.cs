namespace Corvel.UI.Adventure;

public static class AdventurePopupExtensions
{
    /// <returns>What the popup closes with. It goes with the land that is left, and then the wait is cancelled.</returns>
    public static Task<object?> ShowPopupAndWaitUntilClosedAsync(this IocContainer services, string popup, IViewModel viewModel, CancellationToken token) =>
        services.GetRequiredSingleton<ICorvelPopupController>().ShowPopupAndWaitUntilClosedAsync(popup, token, services, viewModel);

    /// <summary>However the player closes it, it has been said.</summary>
    public static Task ShowDialogAsync(this IocContainer services, string dialogId, CancellationToken token) => services.ShowPopupAndWaitUntilClosedAsync(
        AdventureConstants.DialogPopupName, new CharacterDialogSequence(services.InvokeFactoryMethod<ICharacterDialogProvider>()!.DefinitionSequences[dialogId]) { IsUnexpected = true }, token);
}
