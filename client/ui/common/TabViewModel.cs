namespace Corvel.UI;

/// <summary>One of the pages that a screen has side by side. A touch on it sends <see cref="SelectTabClientCommand"/>, or a command of the screen's own.</summary>
/// <param name="Id">What the command takes.</param>
/// <param name="LabelKey">The key of its text; none where a picture says it.</param>
/// <param name="News">How much waits there.</param>
public sealed record TabViewModel(object Id, string LabelKey, bool IsSelected, int News = 0, string? IconPath = null) : IViewModel
{
    public bool HasIcon => !string.IsNullOrEmpty(IconPath);

    public bool HasLabel => LabelKey.Length > 0;
}

public sealed class SelectTabClientCommand : IClientCommand
{
    public string Id = "";
}
