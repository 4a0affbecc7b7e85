namespace Corvel.UI;

/// <summary>Holds one asset at a time, and gives back the one before when the next has arrived.</summary>
public interface IResourceLoader<out T> : IDisposable where T : class
{
    T? Resource { get; }

    Task Load(Component? owner, string resourcePath);
}
