namespace Corvel.UI;

using System.Globalization;

/// <summary>Writes numbers in full, with a small gap before each three digits.</summary>
public static class GroupedNumber
{
    static readonly NumberFormatInfo Gaps = new() { NumberGroupSeparator = "\u2009" };

    public static string Write(long number) => number.ToString("N0", Gaps);
}
