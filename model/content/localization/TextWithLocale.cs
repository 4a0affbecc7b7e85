namespace Corvel.Model;

/// <summary>A text and the language in which it is written.</summary>
public readonly record struct TextWithLocale(string? Value, CorvelLanguageCode LanguageCode);
