/*
 * Carries one configuration entry with a field for each kind of value and no marker of which one
 * is meant. ConfigProvider picks the field by the type its caller asks for, while ToString has to
 * infer it from the contents.
 */
namespace Corvel.Model.Ged;

/// <summary>A value that designers can change without a new build of the game; an entry uses one of the four kinds.</summary>
[ContentType("Configuration", "Balancing", "{ContentType}", true)]
public sealed class ConfigDefinition : IGameDataEntry
{
    public ConfigDefinition()
    {
    }

    public ConfigDefinition(string id, long longValue, FixedPoint fixedPointValue, bool boolValue, string? stringValue)
    {
        Id = id;
        LongValue = longValue;
        FixedPointValue = fixedPointValue;
        BoolValue = boolValue;
        StringValue = stringValue;
    }

    public string Id { get; init; } = null!;

    [NumberRange(long.MinValue, long.MaxValue)]
    public long LongValue { get; init; }

    public FixedPoint FixedPointValue { get; init; }

    public bool BoolValue { get; init; }

    public string? StringValue { get; init; }

    /// <summary>
    /// The first field that is set wins, in the order long, text, fixed-point: 5 together with "a"
    /// prints as long 5. An entry whose long is 0 and whose other fields are unset prints as bool
    /// False.
    /// </summary>
    public override string ToString()
    {
        if (LongValue != 0) return $"{Id} long {LongValue}";
        if (!string.IsNullOrEmpty(StringValue)) return $"{Id} string {StringValue}";
        return FixedPointValue != 0 ? $"{Id} FixedPoint {FixedPointValue}" : $"{Id} bool {BoolValue}";
    }
}
