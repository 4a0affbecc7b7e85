namespace Orlend.Sdk.Globalization;

using System.Globalization;

/// <summary>Writes large numbers short, such as "1.23M", with the signs of the player's language.</summary>
public sealed class MetricPrefixFormatter
{
    static readonly (decimal Size, string Key)[] Abbreviations =
    [
        (1e24m, "MetricPrefix.Septillion"),
        (1e21m, "MetricPrefix.Sextillion"),
        (1e18m, "MetricPrefix.Quintillion"),
        (1e15m, "MetricPrefix.Quadrillion"),
        (1e12m, "MetricPrefix.Trillion"),
        (1e9m, "MetricPrefix.Billion"),
        (1e6m, "MetricPrefix.Million"),
        (1e3m, "MetricPrefix.Thousand"),
    ];

    const int InFullBelow = 100_000;

    public MetricPrefixFormatter(ILocalizationProvider localizationProvider)
    {
        ArgumentNullException.ThrowIfNull(localizationProvider);
        LocalizationProvider = localizationProvider;
    }

    public ILocalizationProvider LocalizationProvider { get; set; }

    /// <summary>Cuts the number and never rounds it up: nobody sees more than there is.</summary>
    public string Truncate(decimal number, int decimalDigits, decimal maxNumberBeforeAbbreviate)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(decimalDigits);
        if (number < maxNumberBeforeAbbreviate || !TryAbbreviate(number, out var part, out var prefix))
            return Write(number, null);
        return WritePart(decimal.Round(part, decimalDigits, MidpointRounding.ToZero), $"F{decimalDigits}") + prefix;
    }

    /// <summary>Writes an amount as all screens do: in full below 100 000, and then in three digits, cut and never rounded up.</summary>
    public string Truncate3MainDigits(decimal number)
    {
        if (System.Math.Abs(number) < InFullBelow || !TryAbbreviate(number, out var part, out var prefix)) return GroupedNumber.Write((long)number);
        var decimalDigits = System.Math.Abs(part) switch
        {
            >= 100 => 0,
            >= 10 => 1,
            _ => 2,
        };
        return WritePart(decimal.Round(part, decimalDigits, MidpointRounding.ToZero), "0.##") + prefix;
    }

    bool TryAbbreviate(decimal number, out decimal part, out string prefix)
    {
        foreach (var (size, key) in Abbreviations)
        {
            if (System.Math.Abs(number) < size) continue;
            (part, prefix) = (number / size, LocalizationProvider.Get(key));
            return true;
        }
        (part, prefix) = (number, "");
        return false;
    }

    string WritePart(decimal part, string format) => Write(part, format).Replace(".", LocalizationProvider.Get("MetricPrefix.Point"), StringComparison.Ordinal);

    static string Write(decimal number, string? format) => number.ToString(format, CultureInfo.InvariantCulture);
}
