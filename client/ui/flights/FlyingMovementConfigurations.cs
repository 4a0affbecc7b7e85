/*
 * Keeps flight settings that MetaVfxManager looks up by exact name; the first match wins, an
 * unknown name throws.
 */
namespace Corvel.UI;

public sealed class FlyingMovementConfigurations : DataAsset
{
    public List<FlyingMovementConfiguration> Configurations { get; set; } = [];

    public FlyingMovementConfiguration GetConfig(string name) => Configurations.Find(configuration => configuration.Name == name)
        ?? throw new KeyNotFoundException($"There is no flight called \"{name}\".");
}
