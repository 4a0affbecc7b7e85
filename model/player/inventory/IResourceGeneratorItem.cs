namespace Corvel.Model;

/// <summary>An item worth what a generator makes in a span of time.</summary>
public interface IResourceGeneratorItem
{
    string? GeneratorId { get; }

    string? GeneratedCurrency { get; }

    FixedPoint ResourceTimeSpan { get; }
}
