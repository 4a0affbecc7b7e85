namespace Corvel.Engine;

using System.Collections.Concurrent;
using System.Runtime.CompilerServices;

/// <summary>
/// Reads assets from files. An asset stays in memory while anything uses it, template or handle, and is shared by all who
/// ask for it meanwhile; nothing on the screen loses its picture because a handle was released.
/// </summary>
sealed class FileAssetProvider : AssetProvider
{
    public const string Id = "files";

    readonly ConcurrentDictionary<(string Path, string? Part, Type Kind), WeakReference<object>> loaded = new();

    /// <summary>Two threads that want the same picture at once read it together.</summary>
    readonly ConcurrentDictionary<(string Path, string? Part, Type Kind), Lazy<object>> underWay = new();

    readonly ConditionalWeakTable<object, string> addresses = [];

    public override string ProviderId => Id;

    public override void Provide(ProvideRequest request)
    {
        var file = request.Location.Data as AssetFile ?? FromBundle(request);
        var kind = AssetKinds.For(request.Type) ?? throw new InvalidOperationException($"No file holds a {request.Type.Name}.");
        if (!kind.InBackground)
        {
            if (file.Extension != ".xml" || World.Current.Pauses == Pauses.Nowhere || Find(file, kind) is not null) request.Complete(Load(file, kind));
            else _ = ProvideTemplateAsync(request, file, kind);
            return;
        }
        var context = Loop.Context;
        Task.Run(() =>
        {
            try
            {
                var asset = Load(file, kind);
                context.Post(_ => request.Complete(asset), null);
            }
            catch (Exception exception)
            {
                context.Post(_ => request.Fail(exception), null);
            }
        });
    }

    public object Load(AssetFile file, AssetKinds.Kind kind)
    {
        if (Find(file, kind) is { } known) return known;
        if (!kind.InBackground) return Read(file, kind);
        var key = (file.Path, file.Part, kind.Type);
        var reading = underWay.GetOrAdd(key, _ => new(() => Find(file, kind) ?? Read(file, kind)));
        try
        {
            return reading.Value;
        }
        finally
        {
            underWay.TryRemove(new(key, reading));
        }
    }

    object? Find(AssetFile file, AssetKinds.Kind kind) =>
        loaded.TryGetValue((file.Path, file.Part, kind.Type), out var reference) && reference.TryGetTarget(out var asset) ? asset : null;

    object Read(AssetFile file, AssetKinds.Kind kind)
    {
        using var work = Work.Begin(WorkKind.Reading, file.Address);
        var asset = kind.Read(file);
        loaded[(file.Path, file.Part, kind.Type)] = new(asset);
        addresses.AddOrUpdate(asset, file.Part is null ? file.Address : $"{file.Address}[{file.Part}]");
        return asset;
    }

    /// <summary>Most of a template's time is that of its pictures, which need no world: they are there before it is read.</summary>
    async Task ProvideTemplateAsync(ProvideRequest request, AssetFile file, AssetKinds.Kind kind)
    {
        try
        {
            var pictures = await World.Current.Assets.Scout.ReadPicturesAsync(file.Address);
            request.Complete(Load(file, kind));
            GC.KeepAlive(pictures);
        }
        catch (Exception exception)
        {
            request.Fail(exception);
        }
    }

    /// <summary>The address that an asset was read from, or none.</summary>
    public string? AddressOf(object asset) => addresses.TryGetValue(asset, out var address) ? address : null;

    /// <summary>The next one who asks reads the file again.</summary>
    public void Forget(Func<string, bool> isMeant)
    {
        foreach (var key in loaded.Keys)
            if (isMeant(key.Path)) loaded.TryRemove(key, out _);
    }

    /// <summary>Memory is freed when nothing uses the asset any more, so there is nothing to do.</summary>
    public override void Release(AssetLocation location, object? asset) { }

    static AssetFile FromBundle(ProvideRequest request)
    {
        foreach (var dependency in request.Dependencies)
            if (dependency is BundleResource { Bundle: { } bundle } && bundle.Find((string)request.Location.Data!, request.Location.InternalId) is { } file)
                return file;
        throw new FileNotFoundException($"No bundle of \"{request.Location.PrimaryKey}\" holds {request.Location.InternalId}.");
    }
}
