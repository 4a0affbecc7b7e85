namespace Corvel.Model.Content;

/// <summary>A text of the game in one language.</summary>
[ContentType("Localization Item", "Localization", "{ContentType}", true)]
public sealed class LocalizationItem : IGameDataEntry
{
    /// <summary>The key by which screens and records ask for the text.</summary>
    public string Id { get; set; } = "";

    [Localizable]
    [DefaultValue("")]
    public string Text { get; set; } = "";
}
