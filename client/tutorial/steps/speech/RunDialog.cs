namespace Corvel.Tutorial;

/// <summary>Shows a conversation, and waits until the player has closed it.</summary>
public sealed class RunDialog : TutorialStepBase
{
    [Inject] TutorialStage _stage = null!;
    [Inject] CommandPipeline _commandPipeline = null!;

    public override async Task ExecuteAsync(CancellationToken token)
    {
        var lines = _commandPipeline.GetCharacterDialogProvider().DefinitionSequences[Param2];
        var popup = await _stage.ShowPopupAsync(Param1, new CharacterDialogSequence(lines));
        await popup.InitializeTaskCompletion(token);
    }
}
