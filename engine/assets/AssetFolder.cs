namespace Corvel.Engine;

using System.Collections.Concurrent;

/// <summary>
/// Finds assets as files of a folder: "ui/Shop" is ui/Shop.xml, .svg and so on, by the type asked for. "icons[Coin]" is the
/// file Coin in the folder icons, or else the part Coin of the file icons.
/// </summary>
/// <param name="second">Has what the first lacks.</param>
public sealed class AssetFolder(string path, string? second = null) : IAssetLocator
{
    /// <summary>Files that were waited for in vain, until they can be opened again.</summary>
    readonly ConcurrentDictionary<string, bool> refused = new();

    public string Name { get; } = path;

    public bool Locate(string key, Type type, out IReadOnlyList<AssetLocation> locations)
    {
        locations = Find(key, type) is { } file ? [new(key, file.Part is null ? file.Path : $"{file.Path}[{file.Part}]", FileAssetProvider.Id, type) { Data = file }] : [];
        return locations.Count > 0;
    }

    AssetFile? Find(string key, Type type)
    {
        if (AssetKinds.For(type) is not { } kind) return null;
        if (key.Length == 0 || Path.IsPathRooted(key) || key.Split('/').Contains("..")) return null;
        if (!key.EndsWith(']') || key.IndexOf('[') is not (> 0 and var bracket)) return FindFile(key, null, kind);
        var (sheet, part) = (key[..bracket], key[(bracket + 1)..^1]);
        return FindFile($"{sheet}/{part}", null, kind) ?? FindFile(sheet, part, kind);
    }

    AssetFile? FindFile(string address, string? part, AssetKinds.Kind kind)
    {
        foreach (var folder in second is null ? [Name] : (ReadOnlySpan<string>)[Name, second])
            foreach (var extension in kind.Extensions)
            {
                var file = Path.Combine(folder, address + extension);
                if (File.Exists(file)) return new(address, part, file, () => Open(file));
            }
        return null;
    }

    /// <summary>Waits for whoever holds the file, but only once: templates and sounds are read between two frames.</summary>
    Stream Open(string file)
    {
        try
        {
            var opened = refused.ContainsKey(file) ? File.OpenRead(file) : Disk.ReadPatiently(file, File.OpenRead);
            refused.TryRemove(file, out _);
            return opened;
        }
        catch (Exception exception) when (Disk.IsRefusal(exception))
        {
            refused[file] = true;
            throw;
        }
    }
}
