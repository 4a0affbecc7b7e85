namespace Corvel.Model.Adventure;

/// <summary>The relics of one campaign.</summary>
public interface IRelicStorage
{
    /// <summary>In the order in which they were acquired; the same relic can come twice.</summary>
    IReadOnlyList<Relic> AcquiredRelics { get; }
}
