namespace Orlend.Sdk.StateManagement.Dravo;

/// <summary>The popups on their way to the light or away from it.</summary>
sealed class PopupMotions
{
    public HashSet<Guid> Showing { get; } = [];

    /// <summary>Until they are gone, not only out of sight.</summary>
    public HashSet<Guid> Hiding { get; } = [];

    public Action? OnShowPopup { get; set; }

    public Action? OnHidePopup { get; set; }
}
