namespace Corvel.Model;

/// <summary>A generator that the player owns.</summary>
public sealed class ResourceGeneratorInstance : IViewModel
{
    public string Name { get; set; } = null!;

    public int Level { get; set; }
}
