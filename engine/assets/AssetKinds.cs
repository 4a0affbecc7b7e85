namespace Corvel.Engine;

using System.Collections.Concurrent;

/// <summary>Which files hold which kind of asset, and how they are read.</summary>
public static class AssetKinds
{
    internal sealed record Kind(Type Type, IReadOnlyList<string> Extensions, Func<AssetFile, object> Read, bool InBackground);

    static readonly ConcurrentDictionary<Type, Kind> Known = new();

    static AssetKinds()
    {
        Register([".xml"], TemplateFiles.ReadObject);
        Register([".xml"], TemplateFiles.ReadData);
        Register([SoundFile.Extension], file => new AudioClip(file.Name, file.ReadBytes()));
        Register([".svg", ".png", ".jpg", ".webp"], PictureFiles.ReadSprite, inBackground: true);
        Register([".svg", ".png", ".jpg", ".webp"], PictureFiles.ReadTexture, inBackground: true);
        Register([".svg"], PictureFiles.ReadFigure, inBackground: true);
        Register([".ttf", ".otf"], Fonts.Read);
        Register([".txt", ".json", ".csv", ".md"], file => file.ReadText());
    }

    /// <param name="extensions">In the order in which they are tried, such as ".svg".</param>
    /// <param name="inBackground">Reading takes longer than a frame has time for, and is safe on any thread.</param>
    public static void Register<T>(IReadOnlyList<string> extensions, Func<AssetFile, T> read, bool inBackground = false) where T : class =>
        Known[typeof(T)] = new(typeof(T), extensions, read, inBackground);

    /// <summary>The kind that gives this type: its own, that of data assets, or that of the object that carries a component.</summary>
    internal static Kind? For(Type type)
    {
        if (Known.TryGetValue(type, out var kind)) return kind;
        if (type.IsAssignableTo(typeof(DataAsset))) return Known[typeof(DataAsset)];
        return type.IsAssignableTo(typeof(Component)) ? Known[typeof(SceneObject)] : null;
    }

    internal static IEnumerable<Kind> All => Known.Values;
}
