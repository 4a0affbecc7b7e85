namespace Orlend.Sdk.ContentManagement;

using System.Globalization;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

/// <summary>Puts a value in place of the old one, read from text as the member's type asks.</summary>
public sealed class AbsoluteValueReplacement(string? targetType, string? field, string? idSelector, string absoluteNewValue, int priority)
    : ValueReplacementBase(targetType, field, idSelector, priority)
{
    /// <summary>Dates and decimals stay as they were written, as in a document.</summary>
    static readonly JsonSerializerSettings AsWritten = new() { DateParseHandling = DateParseHandling.None, FloatParseHandling = FloatParseHandling.Decimal };

    public override object? GetReplacementValue(object? currentValue, Type memberType)
    {
        if (memberType == typeof(string)) return absoluteNewValue;
        if (memberType.IsEnum) return Enum.Parse(memberType, absoluteNewValue);
        if (memberType == typeof(bool)) return bool.Parse(absoluteNewValue);
        if (memberType == typeof(int))
            return int.Parse(absoluteNewValue, NumberStyles.Integer, CultureInfo.InvariantCulture);
        if (memberType == typeof(long)) return ReadNumberOrMoment();
        if (memberType == typeof(FixedPoint)) return new FixedPoint(absoluteNewValue);
        if (absoluteNewValue is not ['[' or '{', ..]) throw UnknownType(currentValue);
        // A text that breaks off is refused here. Below, it would be read as far as it goes.
        JToken.Parse(absoluteNewValue);
        return JsonConvert.DeserializeObject(absoluteNewValue, memberType, AsWritten);
    }

    /// <summary>Designers may write a date where the record holds Unix milliseconds.</summary>
    long ReadNumberOrMoment() =>
        long.TryParse(absoluteNewValue, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number)
            ? number
            : DateTimeOffset.Parse(absoluteNewValue, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal).ToUnixTimeMilliseconds();
}
