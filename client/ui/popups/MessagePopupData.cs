namespace Corvel.UI;

/// <summary>What a short message says, in the player's language.</summary>
public sealed record MessagePopupData(string Title, string Message, string? ImagePath = null, string? Note = null) : IViewModel
{
    /// <summary>Written where there is nothing to note.</summary>
    const string NoNote = "-";

    /// <summary>Says the message anew each second, where it counts down.</summary>
    public Func<string>? Follow { get; init; }

    [BindingUpdateInterval(1)]
    public string Text => Follow?.Invoke() ?? Message;

    public bool HasImage => !string.IsNullOrEmpty(ImagePath);

    public bool HasNote => !string.IsNullOrEmpty(Note) && Note != NoNote;
}
