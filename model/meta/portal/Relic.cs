namespace Corvel.Model;

/// <summary>A relic of a portal run.</summary>
public sealed class Relic
{
    public string Id { get; set; } = null!;
}
