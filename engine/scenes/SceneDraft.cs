namespace Corvel.Engine;

using System.Xml.Linq;

/// <summary>
/// An installed scene that is being made ready. Other threads read its pictures; then, where its file only lists templates, they are
/// read and copied one by one, and frames come between them.
/// </summary>
sealed class SceneDraft
{
    /// <param name="address">Of the scene's file.</param>
    public SceneDraft(string address) => Content = MakeAsync(address);

    /// <summary>Dormant, and nobody else's. Its children are the roots of the scene.</summary>
    public Task<SceneObject> Content { get; }

    /// <summary>In milliseconds: how much of each frame the work may take. Whoever waits for the scene gives it more.</summary>
    public double Room { get; set; } = Loop.SmallRoom;

    async Task<SceneObject> MakeAsync(string address)
    {
        var assets = World.Current.Assets;
        if (!assets.Installed.Locate(address, typeof(SceneObject), out var found)) throw new InvalidKeyException($"There is no scene \"{address}\".");
        var pictures = World.Current.Pauses == Pauses.Nowhere ? [] : await assets.Scout.ReadPicturesAsync(address);
        var content = new SceneObject(address);
        if (FindParts((AssetFile)found[0].Data!) is { } parts)
        {
            foreach (var part in parts) await AddAsync(part);
        }
        else
        {
            var whole = Resources.Load<SceneObject>(address)!;
            await Loop.Breathe(Room);
            content = Copier.Copy(whole);
        }
        GC.KeepAlive(pictures);
        return content;

        async Task AddAsync(string part)
        {
            await Loop.Breathe(Room);
            var template = Resources.Load<SceneObject>(part) ?? throw new InvalidKeyException($"There is no template \"{part}\" for the scene \"{address}\".");
            await Loop.Breathe(Room);
            Copier.Copy(template).PutInto(content, null);
        }
    }

    /// <summary>None where the file does more than to list templates: what it says may connect one with another.</summary>
    static List<string>? FindParts(AssetFile file)
    {
        using var stream = file.Open();
        var roots = XElement.Load(stream).Elements().ToList();
        return roots.TrueForAll(static root => !root.HasElements && root.Attributes().ToList() is [{ Name.LocalName: "template" }])
            ? roots.ConvertAll(static root => root.Attribute("template")!.Value)
            : null;
    }
}
