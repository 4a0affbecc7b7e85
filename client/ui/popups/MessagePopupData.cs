namespace Corvel.UI;

/// <summary>What a short message says, in the player's language.</summary>
public sealed record MessagePopupData(string Title, string Message, string? ImagePath = null, string? Note = null) : IViewModel;
