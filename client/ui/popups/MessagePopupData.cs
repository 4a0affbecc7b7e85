namespace Corvel.UI;

/// <summary>What a short message says, in the player's language.</summary>
public sealed record MessagePopupData(string Title, string Message, string? ImagePath = null, string? Note = null) : IViewModel
{
    /// <summary>Written where there is nothing to note.</summary>
    const string NoNote = "-";

    public bool HasImage => !string.IsNullOrEmpty(ImagePath);

    public bool HasNote => !string.IsNullOrEmpty(Note) && Note != NoNote;
}
