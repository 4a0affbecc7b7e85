namespace Corvel.Battle.HUD;

/// <summary>Knows how much a shown number is, from 0 to 1.</summary>
public interface INormalizedValueProvider
{
    float NormalizedValue { get; }
}
