namespace Corvel.Model;

/// <summary>Writes languages as devices and services do, <c>en-US</c>, and finds the best one for a device.</summary>
public static class CorvelLanguageCodeExtension
{
    static readonly CorvelLanguageCode[] AllValues = Enum.GetValues<CorvelLanguageCode>();
    static readonly string[] AllNames = [.. AllValues.Select(code => code.ToString().Replace('_', '-'))];
    static readonly OrderedDictionary<CorvelLanguageCode, string> NamesByCode = AllValues.Zip(AllNames).ToOrderedDictionary(
        pair => pair.First, pair => pair.Second);

    public static IReadOnlyList<CorvelLanguageCode> Values => AllValues;

    public static IReadOnlyList<string> Names => AllNames;

    public static IReadOnlyDictionary<CorvelLanguageCode, string> Map => NamesByCode;

    /// <summary>Empty for a number that stands for no language.</summary>
    public static string StringValue(this CorvelLanguageCode code) => NamesByCode.GetValueOrDefault(code, "");

    public static bool TryParse(string text, out CorvelLanguageCode code)
    {
        var index = Array.IndexOf(AllNames, text);
        code = index >= 0 ? AllValues[index] : default;
        return index >= 0;
    }

    public static CorvelLanguageCode Parse(string text) =>
        TryParse(text, out var code) ? code : throw new NotImplementedException("Unknown language code " + text);

    /// <summary>The language itself or else the first one with the same root: <c>pt-AO</c> finds <c>pt-PT</c>.</summary>
    public static string? FindBestLanguageMatch(string text)
    {
        var root = text.Split('-')[0];
        return Array.Find(AllNames, name => name.Equals(text, StringComparison.OrdinalIgnoreCase))
            ?? Array.Find(AllNames, name => name.StartsWith(root, StringComparison.OrdinalIgnoreCase));
    }
}
