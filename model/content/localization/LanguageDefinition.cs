namespace Corvel.Model.Ged.Localization;

/// <summary>A language as players choose it.</summary>
public sealed class LanguageDefinition : IGameDataEntry
{
    public string Id { get; init; } = null!;

    public string LanguageCode { get; init; } = null!;

    public string? LanguageNameLocalizedKey { get; init; }

    public string? LanguageIcon { get; init; }

    /// <summary>The language of the device for which it stands.</summary>
    public string? SystemLanguage { get; init; }
}
