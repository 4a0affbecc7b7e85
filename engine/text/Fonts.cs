namespace Corvel.Engine;

/// <summary>The fonts that templates name. "Title" and "Reading" carry the game; the others are weights of the same family.</summary>
public static class Fonts
{
    static readonly Lock Gate = new();
    static readonly Dictionary<string, FontAsset> Known = [];

    static readonly Dictionary<string, string> Files = new()
    {
        ["Title"] = "OpenSans_Condensed-ExtraBold",
        ["Reading"] = "OpenSans-Bold",
        ["Black"] = "OpenSans-ExtraBold",
        ["Light"] = "OpenSans-Light",
        ["Regular"] = "OpenSans-Regular",
    };

    /// <summary>A font by its name or by the name of its file. What cannot be found is replaced, with a line in the log.</summary>
    public static FontAsset Get(string name)
    {
        lock (Gate)
            return Known.TryGetValue(name, out var font) ? font : Known[name] = new(name, () => Load(name)) { Outline = name == "Title" ? .12f : 0 };
    }

    /// <summary>A font has this name, in memory or as a file of the program.</summary>
    public static bool Has(string name)
    {
        lock (Gate) return Known.ContainsKey(name) || Files.ContainsKey(name) || File.Exists(FileOf(name));
    }

    /// <summary>Gives a font a name, or replaces the one that has it.</summary>
    public static void Register(FontAsset font)
    {
        lock (Gate) Known[font.Name] = font;
    }

    /// <summary>Reads a font file of the game's assets, or gives the font that has the name.</summary>
    internal static FontAsset Read(AssetFile file) => file.Path == FontShelf.PathOf(file.Address) ? Get(file.Address) : new(file.Name, () => FontFace.FromFile(file.Path));

    internal static string FileOf(string name) => Path.Combine(AppContext.BaseDirectory, "fonts", Files.GetValueOrDefault(name, name) + ".ttf");

    static FontFace Load(string name)
    {
        var path = FileOf(name);
        try
        {
            return FontFace.FromFile(path);
        }
        catch (InvalidDataException error)
        {
            Log.Warning($"The font \"{name}\" is replaced by another: {error.Message}");
            return name != "Reading" ? Get("Reading").Face : SystemFonts.Find('a', 400) ?? throw new InvalidOperationException("Neither the game nor this machine has a font.", error);
        }
    }
}
