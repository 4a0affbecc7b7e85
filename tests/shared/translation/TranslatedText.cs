namespace Corvel.Tests;

/// <summary>A text in one language.</summary>
/// <param name="Source">The English text that it was made from, as it stands between quotation marks. None where nobody has noted it.</param>
/// <param name="Former">What English said before, or what the translation did. Somebody has to look at the text again while there is any.</param>
public sealed record TranslatedText(string Key, string Text, string? Source, IReadOnlyList<string> Former)
{
    public bool IsMissing => Text.Length == 0;
}
