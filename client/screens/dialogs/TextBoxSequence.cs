namespace Corvel.UI;

/// <summary>A short text in pages.</summary>
public sealed class TextBoxSequence : IViewModel
{
    readonly IReadOnlyList<MessagePopupData> _textSequence;
    int _currentIndex;

    /// <param name="allowInput">The player may turn the page; otherwise whoever opened the text closes it.</param>
    public TextBoxSequence(IReadOnlyList<MessagePopupData>? textSequence, bool allowInput)
    {
        if (textSequence is null or [])
            throw new ArgumentException("A text needs at least one page.", nameof(textSequence));
        (_textSequence, AllowInput) = (textSequence, allowInput);
    }

    public bool AllowInput { get; }

    public MessagePopupData CurrentText => _textSequence[_currentIndex];

    public bool HasPicture => !string.IsNullOrEmpty(CurrentText.ImagePath);

    public bool SequenceIsOver => _currentIndex >= _textSequence.Count - 1;

    public void ProgressText()
    {
        if (!SequenceIsOver) _currentIndex++;
    }
}
