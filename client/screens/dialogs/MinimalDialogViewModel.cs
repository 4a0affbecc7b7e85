namespace Corvel.UI;

/// <summary>Somebody says a sentence or two. Texts are keys.</summary>
/// <param name="ShowNextButton">Without it the text goes when whoever opened it closes it, and touches pass through.</param>
public sealed record MinimalDialogViewModel(
    TextBoxSequence TextSequence, string SpeakerNameLocalizationKey, string SpeakerHeadshotAssetPath, string SpeakerBackgroundAssetPath,
    bool ShowNextButton) : IViewModel
{
    public MessagePopupData CurrentText => TextSequence.CurrentText;

    public void ProgressText() => TextSequence.ProgressText();
}
