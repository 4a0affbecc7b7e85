namespace Corvel.UI;

using System.Globalization;

/// <summary>Writes whole numbers in full, with a narrow gap between the thousands, so that long ones can be read at a glance.</summary>
public static class GroupedNumber
{
    static readonly NumberFormatInfo Gaps = new() { NumberGroupSeparator = "\u2009" };

    public static string Write(long number) => number.ToString("N0", Gaps);
}
