namespace Corvel.Engine;

/// <summary>Reads template files as assets, with what they refer to.</summary>
static class TemplateFiles
{
    [ThreadStatic] static List<string>? reading;

    public static SceneObject ReadObject(AssetFile file) => Read(file) as SceneObject
        ?? throw new InvalidDataException($"{file.Path} holds a data asset, not a tree of objects");

    public static DataAsset ReadData(AssetFile file)
    {
        var asset = Read(file) as DataAsset ?? throw new InvalidDataException($"{file.Path} holds a tree of objects, not a data asset");
        if (asset.Name.Length == 0) asset.Name = file.Name;
        return asset;
    }

    static object Read(AssetFile file)
    {
        var chain = reading ??= [];
        if (chain.Contains(file.Address))
            throw new InvalidDataException($"the template includes itself: {string.Join(" > ", [.. chain, file.Address])}");
        chain.Add(file.Address);
        try
        {
            using var text = new StreamReader(file.Open());
            return TemplateReader.Read(file.Path, text, AssetResolver.Instance);
        }
        finally
        {
            chain.RemoveAt(chain.Count - 1);
        }
    }
}
