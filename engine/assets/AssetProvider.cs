namespace Corvel.Engine;

/// <summary>Fetches what locations with its id describe.</summary>
public abstract class AssetProvider
{
    public virtual string ProviderId => GetType().FullName!;

    /// <summary>Fetches an asset; ends, now or later, with <see cref="ProvideRequest.Complete"/> or <see cref="ProvideRequest.Fail"/>.</summary>
    public abstract void Provide(ProvideRequest request);

    /// <summary>The last one who used the asset has let go of it.</summary>
    public virtual void Release(AssetLocation location, object? asset) => (asset as IDisposable)?.Dispose();
}
