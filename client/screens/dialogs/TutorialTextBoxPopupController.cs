/*
 * Turns the pages of a text and closes after the last; where the text takes no input, overlay and
 * button are hidden and touches change nothing.
 */
namespace Corvel.UI;

public sealed class TutorialTextBoxPopupController : PopupController
{
    TextBoxSequence _textSequence = null!;

    [Setting] SceneObject _darkOverlay = null!;
    [Setting] SceneObject _progressButton = null!;

    /// <summary>
    /// True also before the text is set, since null does not match the pattern.
    /// </summary>
    public override bool HoldsPlayer => _textSequence is not { AllowInput: false };

    public override void InitializePopup()
    {
        _textSequence = (TextBoxSequence)DataContext!.ViewModelInstance!;
        _darkOverlay.SetActive(_textSequence.AllowInput);
        _progressButton.SetActive(_textSequence.AllowInput);
    }

    public void ProgressText(ProgressTextClientCommand command)
    {
        if (!_textSequence.AllowInput || PopupClosing) return;
        if (_textSequence.SequenceIsOver) ClosePopup(null);
        else _textSequence.ProgressText();
    }
}
