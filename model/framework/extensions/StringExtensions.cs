namespace Orlend.Sdk.Extensions;

/// <summary>Text operations whose results are the same in every process.</summary>
public static class StringExtensions
{
    /// <summary>The hash from which seeds are derived. It starts from the text's length, and empty text gives 0.</summary>
    public static int GetFnv1aHashCode(this string? str)
    {
        if (string.IsNullOrEmpty(str)) return 0;

        const uint prime = 16777619;
        var hash = (uint)str.Length;
        foreach (var character in str)
            hash = unchecked((hash ^ character) * prime);
        return unchecked((int)hash);
    }
}
